import type { error as errorEn } from '../en/error.ts'

export const error: Record<keyof typeof errorEn, string> = {
  'error.show': 'Gå dit',
  'error.unreachable': 'Vi får ingen kontakt med servern. Kolla att du är uppkopplad och försök igen.',
  'error.leftBehind':
    'Du lämnade inlägget innan du hade sparat de här ändringarna. Tryck på Schemalägg för att behålla dem, annars publiceras de inte.',
  'error.queued':
    'Du verkar vara offline. Det här sparas på din enhet och gäller så snart du är ansluten igen.',
}
