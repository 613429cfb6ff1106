/*
 * Explains in English and Swedish how to make a picture with text, build a carousel and reuse a
 * brand's look. The three sections form one static object, and all of them carry the role
 * 'editor'. The screen it belongs to is 'media', since the editor is opened from there.
 */
import type { HelpTopic } from '../helpTopic.ts'

/**
 * Two promises here depend on how saving works: the starting photo is left untouched because the
 * result is saved as a new image, and a carousel becomes one picture per page in page order, so
 * three pages give three pictures. If saving changes, both languages of those answers must follow.
 * Brand colours reach new pictures only, as the own-look answer says that new ones begin with
 * them.
 */
export const designEditor: HelpTopic = {
  title: { en: 'Making a picture', sv: 'Skapa en bild' },
  screens: ['media'],
  sections: [
    {
      id: 'make',
      leadsTo: ['media'],
      role: 'editor',
      en: {
        question: 'How do I make a picture with text?',
        answer:
          'Open *Media* and press *Create image*. Pick a format or start from a photo, add your text, and press *Save as new image*. The photo that you began with stays as it was.',
        keywords: 'design text on photo image canvas graphic price list create editor write',
      },
      sv: {
        question: 'Hur gör jag en bild med text?',
        answer:
          'Öppna *Media* och tryck på *Skapa bild*. Välj ett format eller börja med ett foto, lägg till din text och tryck på *Spara som ny bild*. Fotot du började med är kvar som det var.',
        keywords: 'design text på foto bild grafik prislista skapa redigera skriva',
      },
    },
    {
      id: 'carousel',
      role: 'editor',
      en: {
        question: 'How do I make a carousel?',
        answer:
          'Press *Add page* for each picture that people should swipe to. When you save, every page becomes a picture of its own, in the right order.',
        keywords: 'carousel several pages swipe slides many pictures',
      },
      sv: {
        question: 'Hur gör jag en karusell?',
        answer:
          'Tryck på *Ny sida* för varje bild som man ska kunna bläddra till. När du sparar blir varje sida en egen bild, i rätt ordning.',
        keywords: 'karusell flera sidor bläddra svepa många bilder',
      },
    },
    {
      id: 'own-look',
      leadsTo: ['settings/look'],
      role: 'editor',
      en: {
        question: 'How do I get our colours, font and logo?',
        answer:
          'Set them once under *Brand kit* in *Settings*. New pictures then begin with them. A layout that you want to use again you keep with *Save as template*.',
        keywords: 'colour color font logo template brand kit own look',
      },
      sv: {
        question: 'Hur får jag in våra färger, vårt typsnitt och vår logga?',
        answer:
          'Välj dem en gång under *Grafisk profil* i *Inställningar*. Sedan börjar nya bilder med dem. En layout som du vill använda igen sparar du med *Spara som mall*.',
        keywords: 'färg typsnitt logga logotyp mall grafisk profil eget utseende',
      },
    },
  ],
}
