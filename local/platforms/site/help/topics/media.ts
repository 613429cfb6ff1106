/*
 * Contains the help texts on the media library: getting files in, how they are fitted to
 * platforms, describing them, and what deleting one does. The answers treat the library as a
 * shared source that posts draw on through *Choose media*, which is why deleting a file reaches
 * beyond the library itself. It is constant data in English and Swedish, with nothing run or
 * looked up.
 */
import type { HelpTopic } from '../helpTopic.ts'

/**
 * The section 'sizes' has neither a role nor a place to lead to, since its answer asks the reader
 * to do nothing; both fields can thus be left out. In 'alt-text' the field leadsTo comes last,
 * which makes no difference, as the fields are read by name. The upload limit of 500 MB stands in
 * both languages and has to be changed in both. An id is unique only within its topic: 'delete' is
 * used here and also in the topic on posts, so a section has to be identified by topic and id
 * together.
 */
export const media: HelpTopic = {
  title: { en: 'Media', sv: 'Media' },
  screens: ['media'],
  sections: [
    {
      id: 'upload',
      leadsTo: ['media'],
      role: 'editor',
      en: {
        question: 'How do I upload pictures and videos?',
        answer:
          'Open *Media* and drop them there, or click to choose them. On a phone, tap there to pick from your photos. A file may be up to 500 MB. Then you find them in every post under *Choose media*.',
        keywords: 'upload add photo image video file size library large big phone camera',
      },
      sv: {
        question: 'Hur laddar jag upp bilder och videor?',
        answer:
          'Öppna *Media* och släpp dem där, eller klicka för att välja. I telefonen trycker du där och väljer bland dina foton. En fil får vara högst 500 MB. Sedan finns de i varje inlägg under *Välj media*.',
        keywords: 'ladda upp lägga till foto bild video fil storlek bibliotek stor telefon kamera',
      },
    },
    {
      id: 'sizes',
      en: {
        question: 'Do I need to crop pictures for each platform?',
        answer:
          'No. Brindlemark makes a version for each platform by itself. In a post you see beforehand how it will look.',
        keywords: 'crop size format variants resize square portrait dimensions',
      },
      sv: {
        question: 'Måste jag beskära bilder för varje plattform?',
        answer:
          'Nej. Brindlemark gör en version för varje plattform av sig självt. I inlägget ser du i förväg hur det kommer att se ut.',
        keywords: 'beskära storlek format varianter kvadrat stående mått',
      },
    },
    {
      id: 'alt-text',
      role: 'editor',
      en: {
        question: 'What is alt text?',
        answer:
          'A sentence on what the picture shows, for people who cannot see it. Tap the picture under *Media* and write it in *Alt text*.',
        keywords: 'alt description accessibility blind screen reader name rename',
      },
      sv: {
        question: 'Vad är alt-text?',
        answer:
          'En mening om vad bilden visar, för den som inte kan se den. Tryck på bilden under *Media* och skriv den i *Alt-text*.',
        keywords: 'alt beskrivning tillgänglighet blind skärmläsare namn döpa om',
      },
      leadsTo: ['media'],
    },
    {
      id: 'delete',
      leadsTo: ['media'],
      role: 'editor',
      en: {
        question: 'What happens when I delete a file?',
        answer:
          'It leaves the library for good, and posts that use it and have not gone out yet lose it. What is already published stays as it is.',
        keywords: 'delete remove picture video space storage',
      },
      sv: {
        question: 'Vad händer när jag tar bort en fil?',
        answer:
          'Den försvinner ur biblioteket för alltid, och inlägg som använder den och inte har gått ut blir av med den. Det som redan är publicerat ligger kvar.',
        keywords: 'ta bort radera bild video utrymme lagring',
      },
    },
  ],
}
