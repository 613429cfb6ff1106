/*
 * Checks how a Swedish clause after "att" becomes a sentence of its own, mostly through
 * `parseTopic`, and once by calling `toMainClauses` directly.
 */
import { expect, test } from 'vitest'
import { parseTopic } from './parseTopic.ts'
import { toMainClauses } from './toMainClauses.ts'

// The last four rows guard the exceptions. A verb before the adverb leaves the clause alone, and
// so does a clause without an adverb. "Sålde" isn't recognised as a verb, so that clause gets an
// introduction and keeps its word order.
test.each([
  ['vi inte har öppet på midsommar', 'vi har inte öppet på midsommar'],
  ['vi tyvärr måste stänga tidigare', 'vi måste tyvärr stänga tidigare'],
  ['vi snart öppnar', 'vi öppnar snart'],
  ['vi aldrig stänger, inte ens på julafton', 'vi stänger aldrig, inte ens på julafton'],
  ['vi inte längre tar kort', 'vi tar inte längre kort'],
  ['vi nu på fredag stänger klockan 15', 'vi stänger nu på fredag klockan 15'],
  ['våra nya tider snart släpps', 'våra nya tider släpps snart'],
  ['Eva inte jobbar i dag', 'Eva jobbar inte i dag'],
  ['bastun öppnar snart igen', 'bastun öppnar snart igen'],
  ['vi har öppet nu och inte stänger', 'vi har öppet nu och inte stänger'],
  ['vi har stängt', 'vi har stängt'],
  ['vi inte sålde slut', 'vi vill berätta att vi inte sålde slut'],
])('"att %s" becomes "%s"', (clause, sentence) => {
  expect(parseTopic(`Skriv ett inlägg om att ${clause}`)?.words).toBe(sentence)
})

test('only clauses after "att" are changed', () => {
  expect(parseTopic('Skriv ett inlägg: Vi bara älskar våra kunder!')?.words).toBe(
    'Vi bara älskar våra kunder!',
  )
  // The second sentence begins with a capital in the text but not in the request, so the
  // comparison must ignore case and the capital must survive.
  expect(
    toMainClauses(
      'vi har rea. Det bara gäller i dag',
      'om att vi har rea och skriv att det bara gäller i dag',
    ),
  ).toBe('vi har rea. Det gäller bara i dag')
})
