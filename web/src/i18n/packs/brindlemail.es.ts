export { MAIL_MESSAGES_ES as default } from '../es/mail/messages.ts'
