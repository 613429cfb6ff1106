import { aiTab as aiTabEn } from './en/apps/aiTab.ts'
import { apikeys as apikeysEn } from './en/apps/apikeys.ts'
import { apps as appsEn } from './en/apps/apps.ts'
import { booking as bookingEn } from './en/apps/booking.ts'
import { integrations as integrationsEn } from './en/apps/integrations.ts'
import { linkTags as linkTagsEn } from './en/apps/linkTags.ts'
import { mcpConnect as mcpConnectEn } from './en/apps/mcpConnect.ts'
import { stripeSales as stripeSalesEn } from './en/apps/stripeSales.ts'
import { brand as brandEn } from './en/brand/brand.ts'
import { editing as editingEn } from './en/editing.ts'
import { editor as editorEn } from './en/media/editor.ts'
import { media as mediaEn } from './en/media/media.ts'
import { upload as uploadEn } from './en/media/upload.ts'
import { addMessages } from './messages.ts'
import { aiTab as aiTabSv } from './sv/apps/aiTab.ts'
import { apikeys as apikeysSv } from './sv/apps/apikeys.ts'
import { apps as appsSv } from './sv/apps/apps.ts'
import { booking as bookingSv } from './sv/apps/booking.ts'
import { integrations as integrationsSv } from './sv/apps/integrations.ts'
import { linkTags as linkTagsSv } from './sv/apps/linkTags.ts'
import { mcpConnect as mcpConnectSv } from './sv/apps/mcpConnect.ts'
import { stripeSales as stripeSalesSv } from './sv/apps/stripeSales.ts'
import { brand as brandSv } from './sv/brand/brand.ts'
import { editing as editingSv } from './sv/editing.ts'
import { editor as editorSv } from './sv/media/editor.ts'
import { media as mediaSv } from './sv/media/media.ts'
import { upload as uploadSv } from './sv/media/upload.ts'

export const BRAND_MESSAGES_EN = {
  ...aiTabEn,
  ...apikeysEn,
  ...appsEn,
  ...bookingEn,
  ...brandEn,
  ...editingEn,
  ...integrationsEn,
  ...linkTagsEn,
  ...mcpConnectEn,
  ...editorEn,
  ...mediaEn,
  ...stripeSalesEn,
  ...uploadEn,
}
export const BRAND_MESSAGES_SV = {
  ...aiTabSv,
  ...apikeysSv,
  ...appsSv,
  ...bookingSv,
  ...brandSv,
  ...editingSv,
  ...integrationsSv,
  ...linkTagsSv,
  ...mcpConnectSv,
  ...editorSv,
  ...mediaSv,
  ...stripeSalesSv,
  ...uploadSv,
}

declare module './messages.ts' {
  interface FeatureMessages extends Record<keyof typeof BRAND_MESSAGES_EN, string> {}
}

addMessages('en', BRAND_MESSAGES_EN)
addMessages('sv', BRAND_MESSAGES_SV)
