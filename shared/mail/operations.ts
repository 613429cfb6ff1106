export type MailOperations = {}
