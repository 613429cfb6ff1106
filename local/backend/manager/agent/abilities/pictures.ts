/*
 * Answers questions about adding pictures with a fixed instruction in the user's language, without
 * reading or changing any data.
 */
import type { MainLanguage } from '../../../../../shared/locales.ts'
import type { Ability } from '../task.ts'

/**
 * Exported so that other answers can give the same instruction.
 */
export const ADD_PICTURE_HELP: Record<MainLanguage, string> = {
  en: 'Press Open on the post, then "Choose media". There you can take a picture from the library or upload a new one.',
  sv: 'Tryck på Öppna vid inlägget och sedan på ”Välj media”. Där kan du ta en bild ur biblioteket eller ladda upp en ny.',
}

export const pictures: Ability = {
  phrases: {
    en: ['how picture*', 'how photo*', 'add picture*', 'add photo*'],
    sv: ['hur bild*', 'lägg* till bild*'],
  },
  answer: ({ lang }) => ({ text: ADD_PICTURE_HELP[lang] }),
}
