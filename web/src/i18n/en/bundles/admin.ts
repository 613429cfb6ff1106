export { ADMIN_DASH_MESSAGES_EN as adminDash } from '../admin/dash.ts'
export * from '../admin/newAdmin.ts'
export * from '../admin/operator.ts'
export * from '../posts/status.ts'
