/*
 * Pins down which messages `needsAnswer` treats as closing a conversation and which still expect a
 * reply, in several languages. The two tables work against each other: many words appear in both,
 * so a rule that is loosened to satisfy one table tends to break the other.
 */
import { expect, test } from 'vitest'
import { needsAnswer } from './needsAnswer.ts'

// Each inner array is one test case, spread into `texts`, and its first two phrases fill the
// title.
test.each([
  [
    'Thanks!',
    'Thank you so much for your help',
    'Thanks for the info',
    'Ok, bye',
    'See you tomorrow!',
    'Perfect 👍',
    '❤️',
    'Thanks for today, see you on Friday',
    'Merry Christmas to you all!',
  ],
  [
    'Tack så mycket för hjälpen!',
    'Tusen tack',
    'Hej då',
    'Toppen, vi ses!',
    'Tack för snabba svaret',
    'Nej tack',
    'Tack för idag!',
    'Tack för i dag, trevlig helg!',
    'Vi ses imorgon',
    'Vi ses i morgon 😊',
    'Vi ses på torsdag',
    'God jul!',
    'God jul och gott nytt år till er alla',
  ],
  [
    'Danke für die schnelle Antwort',
    'Vielen Dank!',
    'Super, bis morgen',
    'Danke schön',
    'Auf Wiedersehen',
    'Danke für heute, bis Freitag',
    'Frohe Weihnachten!',
    'Frohes neues Jahr',
  ],
  [
    'Merci beaucoup pour votre aide',
    'Bonne journée !',
    'Parfait, à bientôt',
    'Merci à vous',
    "Merci pour aujourd'hui, à mardi",
    'Joyeux Noël et bonne année',
  ],
  [
    'Muchas gracias por todo',
    'Vale, hasta luego',
    'Mil gracias',
    '¡Adiós!',
    'Gracias por lo de hoy',
    '¡Feliz Navidad!',
    'Hasta el jueves',
  ],
  [
    'Muito obrigada pela ajuda',
    'Valeu!',
    'Até logo',
    'Beleza, obrigado',
    'Obrigada por hoje!',
    'Feliz Natal e feliz ano novo',
  ],
])('%j, %j and the like need no answer', (...texts) => {
  // Comparing the filtered list with an empty one makes a failure show exactly the phrases that
  // were misjudged. `filter` also passes an index and the array, so a second parameter on
  // `needsAnswer` would receive the index here.
  expect(texts.filter(needsAnswer)).toEqual([])
})

// These are near misses of the phrases above. "Thanks for the info" needs no answer but "Info,
// thanks" does; "Thanks!" closes while "Thanks?" asks; "Vi ses imorgon" is a goodbye until "kl 10"
// adds a time to it. A bare greeting or a lone word such as "Idag" also needs an answer.
test.each([
  [
    'Info',
    'Help!',
    'Reply',
    'Info, thanks',
    'Help please',
    'Thanks, I need help',
    'Thanks?',
    'Hello',
    'So?',
    'You',
    'For info',
  ],
  [
    'Hjälp',
    'Hjälp tack!',
    'Svar tack',
    'Infon',
    'Snälla!',
    'Hej',
    'Tack, och vad kostar det',
    'Vi ses imorgon kl 10',
    'Idag',
    'Har ni öppet i jul',
  ],
  ['Hilfe!', 'Antwort bitte', 'Infos', 'Danke, noch eine Frage', 'Guten Tag', 'Heute'],
  ['Aide', 'Une réponse svp', 'Merci de me répondre', 'Bonjour'],
  ['Ayuda', 'Información', 'Respuesta, gracias', 'Hola', 'Buenos días'],
  ['Ajuda!', 'Resposta', 'Informação, obrigada', 'Oi', 'Bom dia'],
])('%j, %j and the like need an answer', (...texts) => {
  // The condition is negated, so what remains are the phrases wrongly taken as needing no answer.
  expect(texts.filter((text) => !needsAnswer(text))).toEqual([])
})
