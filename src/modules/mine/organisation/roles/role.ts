import { farmApi } from '@/network/http/farm-api'
import type { Role, RoleQuery } from '@/network/http/farm-api/organisation.types'
import type { ListKind } from '../lists/list-kind'
import { filled } from '../records/rules'
import type { FormKind } from '../records/use-organisation-form'

export const roleList: ListKind<Role, RoleQuery> = {
  load: farmApi.getListRole,
  filters: { roleName: '角色名称' },
  card: ({ roleName, companyName, remark }) => ({
    title: ['角色名称', roleName],
    lines: [
      ['所属公司', companyName, { wide: true }],
      ['角色描述', remark, { wide: true }],
    ],
  }),
  detailPath: '/mine/pages/role/detail',
  formPath: '/mine/pages/role/add',
}

export const roleForm: FormKind<Role> = {
  blank: (owner) => ({ ...owner, roleName: '', remark: '', menuIds: [], appPageIds: [] }),
  load: farmApi.deatilRole,
  adopt: (role) => ({ ...role, menuIds: role.menuIds ?? [], appPageIds: role.appPageIds ?? [] }),
  parts: [
    { name: '角色名称', fields: ['roleName'] },
    { name: '角色描述', fields: ['remark'] },
    { name: '角色权限（web）', fields: ['menuIds'] },
    { name: '角色权限（app）', fields: ['appPageIds'] },
  ],
  rules: { roleName: filled('请输入角色名称') },
  add: farmApi.addRole,
  edit: farmApi.editRole,
}
