export * from '../channels/analytics.ts'
export * from '../channels/report.ts'
export * from '../channels/stats.ts'
