export * from '../inbox/contactPanel.ts'
export * from '../inbox/contacts.ts'
export * from '../inbox/inbox.ts'
export * from '../inbox/inboxSettings.ts'
