export { MAIL_MESSAGES_DE as default } from '../de/mail/messages.ts'
