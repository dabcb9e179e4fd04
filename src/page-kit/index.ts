export { default as BottomBar } from './frame/BottomBar.vue'
export { default as FarmPage } from './frame/FarmPage.vue'
export { default as HeadingPage } from './frame/HeadingPage.vue'
export { default as PageRoot } from './frame/PageRoot.vue'
export { default as PageTitle } from './frame/PageTitle.vue'

export { default as DataEmpty } from './state/DataEmpty.vue'
export { default as PageState } from './state/PageState.vue'
export type { LoadState, LoadStatus } from './state/load-state'
export { submit, useAction } from './state/use-action'
export { useDictionary } from './state/use-dictionary'
export { useLatest } from './state/use-latest'
export { useRemote, type Remote } from './state/use-remote'

export { default as PagedList } from './list/PagedList.vue'
export { default as SimpleList } from './list/SimpleList.vue'
export {
  asPageAndSize,
  rowsOf,
  usePagedList,
  type PagedListOptions,
  type PagedListState,
} from './list/use-paged-list'

export { default as FormDate } from './form/FormDate.vue'
export { default as FormGroup } from './form/FormGroup.vue'
export { default as FormInput } from './form/FormInput.vue'
export { default as FormPassword } from './form/FormPassword.vue'
export { default as FormMultiSelect } from './form/FormMultiSelect.vue'
export { default as FormPicker } from './form/FormPicker.vue'
export { default as FormSelect } from './form/FormSelect.vue'
export { default as FormTextarea } from './form/FormTextarea.vue'
export { default as SimpleForm } from './form/SimpleForm.vue'
export { default as SimpleFormItem, type FormItemProps } from './form/SimpleFormItem.vue'
export { required, schemaOf } from './form/schema'
export { useForm } from './form/use-form'
export { formValidator, type RuleCreator, type Rules } from './form/validator'

export { default as AppButton } from './controls/AppButton.vue'
export { default as CheckMark } from './controls/CheckMark.vue'
export { default as IconButton } from './controls/IconButton.vue'
export { default as MenuButton, type MenuItem } from './controls/MenuButton.vue'
export { default as PasswordEye } from './controls/PasswordEye.vue'
export { default as SearchBar } from './controls/SearchBar.vue'
export { default as SimpleSwitch } from './controls/SimpleSwitch.vue'
export { default as SimpleTabs, type Tab } from './controls/SimpleTabs.vue'
export { default as TextInput } from './controls/TextInput.vue'

export { default as AppPopup } from './popups/AppPopup.vue'
export { default as BottomSheet } from './popups/BottomSheet.vue'
export { pickDate, pickOne, pickRadio } from './popups/pickers'
export { previewImage } from './popups/preview-image'
export { pickDateTime, pickTime, pickWheel } from './popups/wheels'

export { default as CheckTree } from './tree/CheckTree.vue'
export { default as TreeView } from './tree/TreeView.vue'
export { flattenTree, getChidLabelTree, type TreeNode } from './tree/tree'

export { default as AppChart } from './display/AppChart.vue'
export { default as AppImage } from './display/AppImage.vue'
export { default as BaseMoney } from './display/BaseMoney.vue'
export { default as DeviceCell } from './display/DeviceCell.vue'
export { default as InfoRow } from './display/InfoRow.vue'
export { default as LinkRow } from './display/LinkRow.vue'
export { default as PriceStyle } from './display/PriceStyle.vue'
export { default as QrCode } from './display/QrCode.vue'
export { default as RichText } from './display/RichText.vue'
export { default as StatusTag } from './display/StatusTag.vue'
export { qrCodeMaker } from './display/qr-code'
