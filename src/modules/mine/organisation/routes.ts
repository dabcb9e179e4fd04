import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'mine/pages/org/index', title: '组织管理', page: () => import('./OrganisationMenu.vue') },

  { path: 'mine/pages/company/index', title: '公司管理', page: () => import('./companies/CompanyList.vue') },
  {
    path: 'mine/pages/company/add',
    title: '新增/编辑公司',
    page: () => import('./companies/CompanyForm.vue'),
  },
  {
    path: 'mine/pages/company/detail',
    title: '公司详情',
    page: () => import('./companies/CompanyDetail.vue'),
  },

  { path: 'mine/pages/farm/index', title: '场地管理', page: () => import('./farms/FarmList.vue') },
  { path: 'mine/pages/farm/add', title: '新增/编辑场地', page: () => import('./farms/FarmForm.vue') },
  { path: 'mine/pages/farm/detail', title: '场地详情', page: () => import('./farms/FarmDetail.vue') },

  { path: 'mine/pages/role/index', title: '角色权限', page: () => import('./roles/RoleList.vue') },
  { path: 'mine/pages/role/add', title: '新增/编辑角色', page: () => import('./roles/RoleForm.vue') },
  { path: 'mine/pages/role/detail', title: '角色详情', page: () => import('./roles/RoleDetail.vue') },

  { path: 'mine/pages/person/index', title: '员工管理', page: () => import('./staff/StaffPage.vue') },
  {
    path: 'mine/pages/person/addPerson',
    title: '新增/编辑员工',
    page: () => import('./staff/StaffForm.vue'),
  },
  {
    path: 'mine/pages/person/detailPerson',
    title: '员工详情',
    page: () => import('./staff/StaffDetail.vue'),
  },
])
