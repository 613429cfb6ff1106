import { access } from './access.ts'
import { account } from './account.ts'
import { admin } from './admin.ts'
import { app } from './app.ts'
import { auth } from './auth.ts'
import { authAction } from './authAction.ts'
import { channels } from './channels.ts'
import { chatSettings } from './chatSettings.ts'
import { common } from './common.ts'
import { danger } from './danger.ts'
import { emailSettings } from './emailSettings.ts'
import { error } from './error.ts'
import { industry } from './industry.ts'
import { nav } from './nav.ts'
import { notBuilt } from './notBuilt.ts'
import { onboarding } from './onboarding.ts'
import { referral } from './referral.ts'
import { resetPassword } from './resetPassword.ts'
import { role } from './role.ts'
import { settings } from './settings.ts'
import { suspended } from './suspended.ts'
import { theme } from './theme.ts'
import { verifyEmail } from './verifyEmail.ts'
import { whatsNew } from './whatsNew.ts'

/** Every text of the client's first load, and what stands in for a text that another language lacks. */
export const CORE_MESSAGES_EN = {
  ...access,
  ...account,
  ...admin,
  ...app,
  ...auth,
  ...authAction,
  ...channels,
  ...chatSettings,
  ...common,
  ...danger,
  ...emailSettings,
  ...error,
  ...industry,
  ...nav,
  ...notBuilt,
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
