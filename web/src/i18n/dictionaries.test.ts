import { expect, test } from 'vitest'
import { CORE_MESSAGES_EN as en } from './en/index.ts'
import { CORE_MESSAGES_SV as sv } from './sv/index.ts'

/** Every key of the namespaces whose texts are complete. The others grow with their screens. */
const FINISHED = {
  access:
    'otherAccount pending.site pending.text pending.title rejected.text rejected.title request.company request.name request.reason request.send request.text request.title request.website verify.done verify.hint verify.notYet verify.resend verify.sent verify.text verify.title',
  account:
    'changePassword currentPassword email emailHint emails emailsText err.invalid-credential err.mismatch err.requires-recent-login err.weak-password err.wrong-password forgotInstead googleOnly newPassword newPasswordAgain password passwordChanged pref.inbox pref.inboxHint pref.productUpdates pref.productUpdatesHint pref.publishFailures pref.publishFailuresHint pref.weeklySummary pref.weeklySummaryHint profile sendSetLink title',
  app: 'framed loading name unreachable unreachableBanner unreachableReload updateNow updateReady version',
  auth: 'agree continueGoogle earlyAccess email err.email-already-in-use err.generic err.invalid-credential err.invalid-email err.popup-closed-by-user err.user-not-found err.weak-password err.wrong-password fillEmail forgot haveAccount name noAccount password privacy referred resetSent signIn signInInstead signUp tagline1 tagline2 terms',
  authAction: 'nothingChanged otherText otherTitle resetText resetTitle signIn verifyText verifyTitle',
  chatSettings: 'subtitle title',
  common: 'back cancel close confirm delete edit next no none yes',
  danger: 'accountButton accountConfirm accountText title wsButton wsConfirm wsPlaceholder wsText',
  emailSettings: 'subtitle title',
  industry: 'coach gym other restaurant salon',
  nav: 'academy account analytics calendar campaigns channels contacts dashboard favourites favouritesEdit favouritesHint favouritesSave flows help helpFor inTesting inbox landingPages library mailAutomations manager media menu menuAttention new newAutomation newEmail newPost newWorkspace part.chat part.email part.social queue settings signOut soon unread workspace',
  onboarding:
    'brandName brandPlaceholder cancel create err.create err.invite industry industryHint joining newWorkspace subtitle timezone welcome',
  referral: 'copied copy count.signups error intro linkLabel loading share shareText shareTitle title',
  resetPassword: 'back mismatch new repeat save text title',
  role: 'editor owner viewer',
  suspended: 'banner blocked learnMore publishBlocked',
  theme: 'dark hint light system title',
  verifyEmail:
    'askText askTitle cannotSignIn confirm continue doneText doneTitle failedHint failedTitle otherText otherTitle signIn signInText signInTitle signOut',
  whatsNew: 'all changelog close empty title',
}

test.each(Object.entries(FINISHED))('%s has all its texts', (namespace, keys) => {
  const written = Object.keys(en).filter((key) => key.startsWith(`${namespace}.`))
  expect(written.sort()).toEqual(
    keys
      .split(' ')
      .map((key) => `${namespace}.${key}`)
      .sort(),
  )
})

const placeholders = (text: string) => (text.match(/\{\w+\}/g) ?? []).sort()

test('a text has the same placeholders in both languages', () => {
  const differing = Object.entries(sv).filter(
    ([key, text]) => String(placeholders(text)) !== String(placeholders(en[key as keyof typeof en])),
  )
  expect(differing).toEqual([])
})
