export * from '../mail/mailDomain.ts'
export * from '../mail/mailReport.ts'
export * from '../mail/sequences.ts'
