import { wordsOf } from './understanding.ts'

const NUMBERS = [
  ['one', 'en', 'ett'],
  ['two', 'två'],
  ['three', 'tre'],
  ['four', 'fyra'],
  ['five', 'fem'],
  ['six', 'sex'],
  ['seven', 'sju'],
]

/** The first small number in a text, in digits or in words. An article counts only where no other number is. */
export function countSaid(text: string): number | undefined {
  const numbers = wordsOf(text).flatMap((word) => {
    const index = NUMBERS.findIndex((names, number) => names.includes(word) || word === String(number + 1))
    return index >= 0 ? index + 1 : []
  })
  return numbers.find((number) => number > 1) ?? numbers[0]
}
