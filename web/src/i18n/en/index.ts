import { access } from './account/access.ts'
import { account } from './account/account.ts'
import { auth } from './account/auth.ts'
import { authAction } from './account/authAction.ts'
import { danger } from './account/danger.ts'
import { referral } from './account/referral.ts'
import { resetPassword } from './account/resetPassword.ts'
import { verifyEmail } from './account/verifyEmail.ts'
import { admin } from './admin/admin.ts'
import { app } from './app.ts'
import { assistantButton } from './assistantButton.ts'
import { alerts } from './channels/alerts.ts'
import { common } from './common.ts'
import { editing } from './editing.ts'
import { error } from './error.ts'
import { chatSettings } from './inbox/chatSettings.ts'
import { emailSettings } from './mail/emailSettings.ts'
import { nav } from './nav.ts'
import { theme } from './theme.ts'
import { whatsNew } from './whatsNew.ts'
import { industry } from './workspaces/industry.ts'
import { onboarding } from './workspaces/onboarding.ts'
import { role } from './workspaces/role.ts'
import { settings } from './workspaces/settings.ts'
import { suspended } from './workspaces/suspended.ts'

/** The texts that are loaded at the start. */
export const CORE_MESSAGES_EN = {
  ...access,
  ...account,
  ...admin,
  ...app,
  ...assistantButton,
  ...auth,
  ...authAction,
  ...alerts,
  ...chatSettings,
  ...common,
  ...danger,
  ...editing,
  ...emailSettings,
  ...error,
  ...industry,
  ...nav,
  ...onboarding,
  ...referral,
  ...resetPassword,
  ...role,
  ...settings,
  ...suspended,
  ...theme,
  ...verifyEmail,
  ...whatsNew,
}
