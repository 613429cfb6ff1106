/**
 * Makes up people's names from two lists by number, so the same index gives the same name every
 * time.
 */
const FIRST_NAMES = (
  'Anna Erik Maria Lars Emma Oskar Elin Johan Sara Nils Amina Karin Hugo Ida Omar Lina Per Åsa Alva Björn ' +
  'Sofia Ali Wilma Jonas Ebba Mats Leila Axel Maja Sven Olivia Daniel Grace Jack Emily Harry Lucy Tom Ella George'
).split(' ')

const LAST_NAMES = (
  'Lindqvist Johansson Berg Nyström Öberg Hassan Lundgren Sjöberg Åkesson Wallin Holm Nilsson Ek Forsberg Ahmed ' +
  'Sandström Blom Norberg Hedlund Löfgren Marklund Burman Lidström Sundin Häggström Yilmaz Engström Viklund ' +
  'Svensson Persson Boström Isaksson Wikström Granberg Moore Taylor Wright Clarke Hughes Bennett'
).split(' ')

/**
 * Starts over at the end of the list. The index must not be negative and the list not empty, or
 * the result is undefined.
 */
export const pickCyclic = <Item>(items: readonly Item[], index: number): Item =>
  items[index % items.length] as Item

/** The first 60,000 names are all different. */
export function createSampleName(index: number): [first: string, last: string] {
  const round = Math.floor(index / FIRST_NAMES.length)
  // With 40 names in each list, a round moves every first name on by one last name: index 0 is
  // Anna Lindqvist, 40 Anna Johansson and 1600 Anna Lindqvist Johansson.
  const last = index * 7 + round
  // Once every pair of names is taken, people have two last names.
  const second = Math.floor(round / LAST_NAMES.length)
  const lastName = pickCyclic(LAST_NAMES, last)
  return [
    pickCyclic(FIRST_NAMES, index),
    second > 0 ? `${lastName} ${pickCyclic(LAST_NAMES, last + second)}` : lastName,
  ]
}
