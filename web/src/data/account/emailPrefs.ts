import { onSnapshot, serverTimestamp, updateDoc } from 'firebase/firestore'
import { userDoc } from '../../context/userDoc.ts'
import { useLive } from '../../services/useLive.ts'

/** The e-mails that a person can do without. */
export const EMAIL_PREF_KEYS = ['inbox', 'productUpdates', 'weeklySummary', 'publishFailures'] as const

export type EmailPrefs = Record<(typeof EMAIL_PREF_KEYS)[number], boolean>

const ALL_ON: EmailPrefs = { inbox: true, productUpdates: true, weeklySummary: true, publishFailures: true }

interface KnownPrefs {
  prefs?: EmailPrefs
  error?: Error
}

/** A choice that was never made counts as a yes. */
export function useEmailPrefs(uid: string): KnownPrefs {
  const { answer } = useLive<KnownPrefs>(uid, (deliver) =>
    onSnapshot(
      userDoc(uid),
      (snapshot) => deliver({ prefs: { ...ALL_ON, ...snapshot.data()?.emailPrefs } }),
      (error) => deliver({ error }),
    ),
  )
  return answer ?? {}
}

export async function saveEmailPrefs(uid: string, emailPrefs: EmailPrefs): Promise<void> {
  await updateDoc(userDoc(uid), { emailPrefs, updatedAt: serverTimestamp() })
}
