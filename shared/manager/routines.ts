/** An agent's routine, as far as it says who gets its result by e-mail. */
export interface RoutineMail {
  emailTo?: unknown
  /** Older routines mail their maker. */
  email?: unknown
  createdBy?: unknown
}

export function routineRecipients({ emailTo, email, createdBy }: RoutineMail): string[] {
  if (Array.isArray(emailTo)) return emailTo.filter((uid) => typeof uid === 'string' && uid !== '')
  return email === true && typeof createdBy === 'string' && createdBy ? [createdBy] : []
}

export function routineEmailsUser(routine: RoutineMail, uid: string): boolean {
  return uid !== '' && routineRecipients(routine).includes(uid)
}
