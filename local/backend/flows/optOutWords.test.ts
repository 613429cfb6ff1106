/*
 * Checks how a contact's message is read: as an opt-out from automatic messages, as a refusal of
 * e-mails, or as saying more than an auto-reply's keyword. The two refusals are judged separately,
 * so some phrases go through both `parseOptOut` and `refusesEmails`. Tables of phrases that must
 * match stand beside tables of near misses, so a pattern in `KINDS` that is widened for one phrase
 * can fail in another table.
 */
import { expect, test } from 'vitest'
import { mayRefuseEmails, parseOptOut, refusesEmails, saysMoreThanKeywords } from './optOutWords.ts'

// `test.each` spreads a row into arguments and `...texts` gathers them again, so one row is one
// test, named after its first two phrases. Nothing may remain beside the opt-out here. In "No,
// stop", the clause "NO" is dropped before the clauses are counted, which leaves only "STOP".
test.each([
  [
    'STOP🙏',
    'stop please',
    'Stoooop!!',
    'stpo',
    'S’il vous plaît, stop',
    'Opt-out',
    'No, stop',
    'Can you stop?',
  ],
  ['Unsubscribe me from your messages', 'unsubcribe', 'Unsuscribe', 'How do I unsubscribe?', 'Quit'],
  ['Stop sending me messages', 'Stop all messages, thanks', 'Could you please stop texting me?'],
  [
    'No more messages please',
    "Don't message me again",
    'I don’t want to get any more messages',
    'Leave me alone!',
  ],
  ['Take me of your list please', 'Please take me from the list', 'Take me from your mailing list'],
  ['Take me off your list', 'END', 'I would like to opt out'],
  [
    'stop with the ads',
    'stop bothering me',
    'sluta med reklamen',
    'sluta störa',
    'Inga fler erbjudanden, tack',
    'Jag vill inte ha fler meddelanden från er',
    'Jag vill avsluta utskicken',
  ],
  [
    'Stopp!',
    'SLUTA',
    'Snälla, stopp nu!',
    'Snälla sluta skicka',
    'Sluta skicka meddelanden till mig',
    'Avregistera',
  ],
  ['Jag vill inte ha fler meddelanden', 'Inga fler meddelanden tack', 'Hej! Kan ni sluta skriva till mig?'],
  ['Nej tack, sluta', 'Ta bort mig från listan', 'Skicka inte fler meddelanden', 'Jag vill avregistrera mig'],
  [
    'Bitte abmelden',
    'Abmelden!',
    'Bitte melden Sie mich ab',
    'Keine Nachrichten mehr',
    'Ich möchte keine Nachrichten mehr bekommen',
  ],
  [
    'Hört auf mir zu schreiben',
    'Schickt mir bitte keine Nachrichten mehr',
    'Ich möchte mich abmelden',
    'Stopp bitte',
  ],
  [
    'Arrêtez',
    'ARRET',
    'Me désabonner',
    'Désinscrivez-moi de votre liste',
    'Je ne veux plus recevoir vos messages',
    'Arrêtez de m’écrire',
  ],
  ['Merci de me désinscrire', 'Ne m’envoyez plus de messages', 'desabonnez-moi'],
  [
    'BAJA',
    'Baja, por favor',
    '¡Para ya!',
    'Borradme de la lista',
    'Parar',
    'Quiero darme de baja, gracias',
    'Dadme de baja por favor',
  ],
  ['No quiero más mensajes', 'Deja de enviarme mensajes', 'No me escribas más', 'No me envíen más mensajes'],
  [
    'Sair',
    'PARE',
    'Pare de me mandar mensagens',
    'Não quero mais receber mensagens',
    'Quero me descadastrar',
  ],
  ['Me tira da lista', 'Não me mande mais mensagens', 'Quero sair da lista'],
  [
    'stoppa meddelandena',
    'Sluta med autosvaren tack',
    'No more auto-replies please',
    'No more texts from you',
    'End these messages',
  ],
  ['Bitte schicken Sie mir keine Werbung mehr', 'basta!'],
])('who writes %j, %j or the like wants no more messages', (...texts) => {
  expect(texts.map(parseOptOut)).toEqual(texts.map(() => ({ intent: 'stop', saysMore: false })))
})

test.each([
  ['stop', 'Sluta skicka meddelanden till mig. När är min tid?'],
  ['stop', 'Stop texting me, I never signed up for this'],
  ['stop', 'STOP!! I told you already'],
  ['stop', 'Stop. I moved to Oslo'],
  ['maybeStop', 'Stop! I just saw you have a table for two left, can I have it?'],
  ['maybeStop', 'Can you stop texting my old number?'],
  ['maybeStop', 'Kan ni ta bort mig från listan? Jag kan inte komma på yogan'],
  ['maybeStop', 'Jag vill avanmäla mig från kursen'],
  ['maybeStop', 'Inga sms tack'],
])('%s, and more that a member has to read: %s', (intent, text) =>
  expect(parseOptOut(text)).toEqual({ intent, saysMore: true }),
)

// Near misses of the patterns above. "END" opts out because `^end` needs the start of the clause,
// which "The end" lacks. "Inga sms?" differs from "Inga sms tack" only in its question mark, which
// keeps `isShortRefusal` from matching. "Non-stop" becomes "NO STOP", a negated stop.
test.each([
  ["don't stop", 'Please don’t stop now', "I don't want to stop the messages", 'Non-stop', 'bus stop?'],
  ['Can I stop by tomorrow?', 'I will stop by tomorrow', 'Can I stop?', 'I want to quit'],
  ['Can you take me now?', 'Can you take me at three?', 'Can you take me from 3 pm?'],
  [
    'No, write me',
    "I don't get your messages",
    'Subscribe',
    'Please 🛑',
    'No more, thanks',
    'Text me',
    'The end',
  ],
  [
    'Sluta klockan fem?',
    'När slutar ni?',
    'Stopp i avloppet, kan ni hjälpa mig nu?',
    'Jag får inga meddelanden',
  ],
  ['Ich möchte mich anmelden', 'Ich möchte bestellen', 'Keine Zeit', 'Ich bekomme keine Nachrichten'],
  ['À quel arrêt ?', 'Je veux m’abonner', 'Plus de couleur', 'Merci'],
  ['¿Puedo parar ahí con el coche?', 'Para mí, por favor', 'No quiero, gracias', 'Más baja', '¡No pares!'],
  ['Posso parar aí com o carro?', 'Não quero, obrigada', 'Quero sair às cinco', 'Para mim', 'Não'],
  ['I want to start', '', '👍', 'Hej!', 'Nej tack'],
  [
    'Kan jag inte få listan?',
    'Kan jag inte få listan',
    'Jag kan inte få sms',
    'Inga sms?',
    'Vill ni inte ha sms?',
  ],
  [
    "You don't send me the list?",
    'You never text me',
    'Vous ne m’envoyez pas la liste ?',
    'Não me manda a lista?',
  ],
  ['Keine Nachrichten?', 'Schreiben Sie mir nicht mehr?', 'Vous ne m’écrivez plus ?', 'Not interested'],
  ['You never reply anymore', 'Ni skriver inte längre', 'Please delete my message'],
  ['Don’t stop sending me these tips', 'Sluta inte skicka tips till mig'],
  ['Kan ni sluta tidigare på fredag?', 'Avboka tack', 'Ett bord för två, tack', 'Basta con una foto'],
])('who writes %j, %j or the like does not opt out', (...texts) => {
  // Any intent fails here, even `maybeStop` or `start`. Filtering makes a failure list just the
  // offending phrases.
  expect(texts.filter((text) => parseOptOut(text).intent)).toEqual([])
})

test.each([
  [
    'No more emails please',
    "Don't email me again",
    'I never signed up for your newsletter, remove me',
    'How do I unsubscribe from the newsletter?',
    'Stop! I never signed up for this. No more emails please',
    'Unsubscribe me from your emails',
    'Please unsubscribe me from your newsletter',
    'Stop sending me emails',
    'Stop emailing me',
    'Can you stop the newsletter?',
    'I don’t want your e-mails anymore',
    'Take me off the newsletter, thanks',
  ],
  [
    'Inga fler mejl tack',
    'Jag vill inte ha nyhetsbrevet på mejlen',
    'Avregistrera mig från nyhetsbrevet',
    'Hej! Kan ni sluta skicka mejl till mig?',
    'Jag vill inte längre få ert nyhetsbrev',
    'Inga fler e-postmeddelanden',
    'Inget mer nyhetsbrev, tack',
  ],
  [
    'Keine E-Mails mehr',
    'Newsletter kündigen',
    'Bitte keinen Newsletter mehr',
    'Ich möchte mich vom Newsletter abmelden',
    'Bitte schickt mir keine Mails mehr',
  ],
  [
    'Plus d’e-mails svp',
    'Je ne veux plus recevoir vos e-mails',
    'Désinscrivez-moi de la newsletter',
    'Arrêtez de m’envoyer des mails',
  ],
  [
    'No más correos',
    'No quiero más correos electrónicos',
    'Quiero darme de baja del boletín',
    'Deja de enviarme correos',
  ],
  [
    'Chega de e-mails',
    'Não quero mais receber e-mails',
    'Pare de me mandar e-mails',
    'Me tira da newsletter',
  ],
])('who writes %j, %j or the like wants no more e-mails', (...texts) => {
  expect(texts.filter((text) => !refusesEmails(text))).toEqual([])
  // No phrase here may pass as a plain opt-out with nothing more to read. "Stop sending me emails"
  // becomes "STOP SEND - EMAILS", which none of the checks for messages accept, so zero stops
  // among one clause gives `saysMore: true`.
  expect(texts.filter((text) => !parseOptOut(text).saysMore)).toEqual([])
})

test('a no to e-mails ends no automatic messages, unless it names them too', () => {
  expect(parseOptOut('No more emails').intent).toBeUndefined()
  // "STOP" is a bare stop, but "NO MORE EMAILS" is not about messages. One stop among two clauses
  // leaves the intent unsure.
  expect(parseOptOut('Stop! No more emails').intent).toBe('maybeStop')
  // "Mailing list" is replaced with "EMAILS MESSAGES", so leaving it ends both kinds.
  for (const text of ['No more emails or texts please', 'Take me off your mailing list'])
    expect([refusesEmails(text), parseOptOut(text).intent]).toEqual([true, 'stop'])
})

test('an unclear no to e-mails is left to a member', () => {
  // These fall between the two functions. "Den Newsletter brauche ich nicht mehr" has a refusal,
  // but "brauche" stands between the newsletter and "NO", and its seven letters exceed the four
  // that `clearlyEnds` tolerates in an unknown word. `mayRefuseEmails` still accepts the clause
  // because it contains "NEWS".
  const texts = [
    'Can you remove my email from the booking?',
    'Den Newsletter brauche ich nicht mehr',
    'Mejla mig inte',
    'Inga mejl tack',
  ]
  expect(texts.filter((text) => refusesEmails(text) || !mayRefuseEmails(text))).toEqual([])
  // In the first text, the unknown word "appointment" stands between "REMOVE" and "EMAILS", so the
  // cancelling is not taken to be about e-mails.
  const others = [
    'Cancel my appointment and email me the confirmation',
    'I never got the confirmation email',
    'Skicka inget mejl, jag tar kvittot i kassan',
    'STOP',
  ]
  expect(others.filter(mayRefuseEmails)).toEqual([])
})

test.each([
  [
    'boka',
    ['Boka tack!', 'BOKA 😊', 'Hej, jag vill gärna boka en tid', 'Kan man boka?'],
    ['Jag måste boka av min tid imorgon', 'Boka av min tid'],
  ],
  ['price', ['Price?', "What's the price of highlights?"], ['The price was higher than you said']],
  ['menu', ['Menu please', 'Le menu svp'], ['The menu link is broken', 'Menu, and cancel my table']],
])('finds texts that say clearly more than "%s"', (keyword, plain, more) => {
  // Filtering both lists together checks two things at once: the plain texts drop out and the
  // others stay, in order. One unknown word is allowed, such as "highlights", but "link" and
  // "broken" make two. "Boka av" counts at once, because "av" follows the keyword.
  expect([...plain, ...more].filter((text) => saysMoreThanKeywords([keyword], text))).toEqual(more)
})

// "Why did you stop sending me emails?" contains a full refusal, but the opening "WHY" and the
// question mark turn it into a question about the past. The last row has opt-outs that never name
// e-mails, so they must not count as refusing them.
test.each([
  ['Har ni inget nyhetsbrev?', 'Jag fick inget mejl', 'Inget mejl', 'Jag kan inte få mejl', 'Inga mejl?'],
  ['I got no email', 'No email needed, I’ll come by', 'No email', 'I get no more emails from you'],
  ['No more emails?', 'Don’t stop the newsletter', 'Stop, email me'],
  ['Why did you stop sending me emails?', 'Start the newsletter', 'Don’t email me, I’ll call'],
  ['Keine E-Mail mehr bekommen', 'Keine Mails mehr?', 'Ich möchte den Newsletter', 'Quero mais e-mails'],
  [
    'Je n’ai pas reçu d’e-mail',
    'Más correos por favor',
    'No tengo correo',
    'Unsubscribe',
    'STOP',
    'No more messages',
  ],
])('who writes %j, %j or the like does not refuse e-mails', (...texts) => {
  expect(texts.filter(refusesEmails)).toEqual([])
})
