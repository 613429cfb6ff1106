import { expect, test } from 'vitest'
import { needsAnswer } from './needsAnswer.ts'

test.each([
  [
    'Thanks!',
    'Thank you so much for your help',
    'Thanks for the info',
    'Ok, bye',
    'See you tomorrow!',
    'Perfect 👍',
    '❤️',
  ],
  [
    'Tack så mycket för hjälpen!',
    'Tusen tack',
    'Hej då',
    'Toppen, vi ses!',
    'Tack för snabba svaret',
    'Nej tack',
  ],
  ['Danke für die schnelle Antwort', 'Vielen Dank!', 'Super, bis morgen', 'Danke schön', 'Auf Wiedersehen'],
  ['Merci beaucoup pour votre aide', 'Bonne journée !', 'Parfait, à bientôt', 'Merci à vous'],
  ['Muchas gracias por todo', 'Vale, hasta luego', 'Mil gracias', '¡Adiós!'],
  ['Muito obrigada pela ajuda', 'Valeu!', 'Até logo', 'Beleza, obrigado'],
])('%j, %j and the like need no answer', (...texts) => {
  expect(texts.filter(needsAnswer)).toEqual([])
})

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
  ['Hjälp', 'Hjälp tack!', 'Svar tack', 'Infon', 'Snälla!', 'Hej', 'Tack, och vad kostar det'],
  ['Hilfe!', 'Antwort bitte', 'Infos', 'Danke, noch eine Frage', 'Guten Tag'],
  ['Aide', 'Une réponse svp', 'Merci de me répondre', 'Bonjour'],
  ['Ayuda', 'Información', 'Respuesta, gracias', 'Hola', 'Buenos días'],
  ['Ajuda!', 'Resposta', 'Informação, obrigada', 'Oi', 'Bom dia'],
])('%j, %j and the like do', (...texts) => {
  expect(texts.filter((text) => !needsAnswer(text))).toEqual([])
})
