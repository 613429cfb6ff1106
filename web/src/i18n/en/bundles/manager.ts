export * from '../flows/weekdays.ts'
export * from '../manager/manager.ts'
