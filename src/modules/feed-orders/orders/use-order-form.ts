import { formatDateTime } from '@/common/dates'
import { sameId } from '@/common/values'
import { withChoice } from '@/common/with-choice'
import { farmApi } from '@/network/http/farm-api'
import type { LogisticsFeedForm } from '@/network/http/farm-api/feed-orders.types'
import { pickDateTime, rowsOf, untilEdited, useLatest, useRemote } from '@/page-kit'
import { showToast } from '@/runtime'
import { useUserStore } from '@/store/user'
import { openOrder } from '../model/open-order'
import { emptyLine } from '../model/order-rules'
import { Choice, choosePlate, selectionPicker } from '../selection/selection'

const NO_PLATE = { licencePlateId: '', carNum: '' }

const newOrder = (): LogisticsFeedForm => ({
  number: '',
  giveDate: formatDateTime(Date.now()),
  feedFactoryId: '',
  feedFactoryName: '',
  piggeryId: '',
  piggeryName: '',
  carrierId: '',
  carrierName: '',
  driverId: '',
  driverName: '',
  carNum: '',
  driverRemark: '',
  logisticsFeedFormTypeList: [emptyLine()],
  beforeFileList: [],
  afterFileList: [],
})

/** The id and the text come from one row, or the order would name one truck and get another's lock. */
async function plateOfDriver({ driverId, carrierId, carrierCompanyId }: LogisticsFeedForm) {
  const { data: plateId } = await farmApi.getDriverByPlateId(driverId)
  if (!plateId) return NO_PLATE
  const { data } = await farmApi.getLicencePlateList({ carrierId, carrierCompanyId })
  const plate = rowsOf(data).find(({ id }) => sameId(id, plateId))
  return plate ? { licencePlateId: plate.id, carNum: plate.licencePlate } : NO_PLATE
}

/** The clerk's order, a draft or a new one, and the choices that fill it in. */
export function useOrderForm(draft?: LogisticsFeedForm) {
  const user = useUserStore()
  const opened = openOrder(draft ?? newOrder(), { isForm: true })
  const { order } = opened
  const change = (fields: LogisticsFeedForm) => Object.assign(order, fields)

  const factory = useRemote(() => farmApi.getPlaceDetail(user.defaultFarmId), {
    immediate: false,
    onData: ({ id, name }) => change({ feedFactoryId: id, feedFactoryName: name }),
  })
  void factory.reload().then((result) => result?.isOk === false && showToast(result.msg))
  useRemote(() => farmApi.getPrefix(), {
    immediate: !draft,
    onData: untilEdited(
      () => order.number,
      ({ prefix }) => (order.number = prefix ?? ''),
    ),
  })

  const nextTurn = useLatest()
  /** Overtakes the lookup of a driver's plate. Returns the test of whether it is still the last word. */
  function setPlate(plate: LogisticsFeedForm) {
    change(plate)
    return nextTurn()
  }

  const swapDriver = withChoice<LogisticsFeedForm>()

  const choose = {
    async giveDate() {
      order.giveDate = (await pickDateTime(order.giveDate, { seconds: true })) ?? order.giveDate
    },
    async pigFarm() {
      const farm = await selectionPicker.open({ type: Choice.PigFarm, pigFarmId: order.piggeryId })
      if (farm)
        change({
          piggeryId: farm.id,
          piggeryName: farm.name,
          piggeryCompanyId: farm.c_id ?? order.piggeryCompanyId,
        })
    },
    async carrier() {
      const { carrierId, carrierName, carrierCompanyId } = order
      const carrier = await selectionPicker.open({ type: Choice.Carrier, carrierCompanyId, carrierId })
      if (!carrier) return
      // The platform expects the carrier's company in both fields.
      if (carrier.c_id) change({ carrierCompanyId: carrier.c_id, feedFactoryCompanyId: carrier.c_id })
      if (sameId(carrier.id, carrierId) && carrier.name === carrierName) return
      const { driverId, driverName, licencePlateId, carNum } = order
      const driver = swapDriver(carrierId, { driverId, driverName, licencePlateId, carNum }, carrier.id)
      change({ carrierId: carrier.id, carrierName: carrier.name })
      setPlate(driver ?? { driverId: '', driverName: '', ...NO_PLATE })
    },
    async driver() {
      const { carrierId, carrierCompanyId, driverId } = order
      if (!carrierId) return showToast('请先选择承运商')
      const driver = await selectionPicker.open({
        type: Choice.Driver,
        carrierId,
        carrierCompanyId,
        dirverId: driverId,
      })
      if (!driver || (sameId(driver.id, driverId) && order.carNum)) return
      change({ driverId: driver.id, driverName: driver.name })
      const isCurrent = setPlate(NO_PLATE)
      const plate = await plateOfDriver(order)
      if (isCurrent()) setPlate(plate)
    },
    async plate() {
      const plate = await choosePlate(order)
      if (plate) setPlate(plate)
    },
  }

  return { opened, order, choose }
}
