/*
 * Swedish text for the setting that adds UTM tags to outgoing links, keyed by the English table's
 * type.
 */
import type { linkTags as linkTagsEn } from '../../en/apps/linkTags.ts'

/**
 * utm_source=brindlemark is a literal parameter and stays as written. The example also promises
 * that existing tags are kept and that a landing page changes at its next publish.
 */
export const linkTags: Record<keyof typeof linkTagsEn, string> = {
  'linkTags.title': 'Länktaggar',
  'linkTags.text':
    'Brindlemark lägger till UTM-taggar i länkarna i dina autosvar, mejl och sidor. Då visar din egen statistik, till exempel Google Analytics eller Shopify, vilka besök och köp som kom via Brindlemark.',
  'linkTags.on': 'På',
  'linkTags.off': 'Av',
  'linkTags.example':
    'En länk får utm_source=brindlemark, var den skickades från (dm, mejl eller sida) och vilket autosvar, vilket mejl eller vilken sida. Taggar som redan finns i din länk är kvar. En landningssida får ändringen nästa gång du publicerar den.',
  'linkTags.help': 'Så fungerar det',
  'linkTags.turnOn': 'Slå på länktaggar',
  'linkTags.turnOff': 'Stäng av länktaggar',
}
