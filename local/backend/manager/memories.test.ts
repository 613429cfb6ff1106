/*
 * Tests how the manager's facts are saved, forgotten and cleared of contacts' names. Facts are
 * built with `buildMemoryWrites` and `buildForgetWrites` and committed to the records of a test
 * server, while names are removed through the `deleteContact` call. The expected lists are exact,
 * so a fact left over from another test would make them fail.
 */
import { expect, test } from 'vitest'
import { MEMORY_MAX } from '../../../shared/manager/memory.ts'
import { openSalon } from '../../testSalon.ts'
import { buildForgetWrites, buildMemoryWrites } from './memories.ts'

const workspace = 'workspaces/w1'
const { server, saga } = openSalon({ owner: 'saga' })

/**
 * The id is fixed, because the tests delete the conversation `contact`. A second call replaces the
 * first contact.
 */
const addContact = (participant: object, data: object = {}) =>
  server.records.set(`${workspace}/conversations/contact`, { platform: 'instagram', participant, ...data })

/**
 * Writes directly to the records, without the checks of `buildMemoryWrites`, so a fact may contain
 * a name here. Texts with the same first 20 characters need their own `id`, or they overwrite each
 * other.
 */
const addMemory = (text: string, id = text.slice(0, 20)) =>
  server.records.set(`${workspace}/managerMemory/${id}`, {
    text,
    createdBy: saga.uid,
    createdAt: new Date(0),
  })

const texts = () => server.records.list(`${workspace}/managerMemory`).map(({ text }) => text)

/**
 * Returns undefined both for a saved fact and for one that was already known. With a problem,
 * `writes` is empty and the commit changes nothing.
 */
const remember = (text: string) => {
  const { writes, problem } = buildMemoryWrites(server, workspace, text)
  server.records.commit(writes)
  return problem
}

const forget = (text: string) => {
  const { writes, texts } = buildForgetWrites(server, workspace, text)
  server.records.commit(writes)
  return texts
}

// Full names match in any case, but a first name only as it is written: "per holm" is replaced
// while "per behandling" stays. An ending such as the "s" of "Annas" gives the possessive, and the
// start of a sentence gives a capital letter. "Saga" alone stays because the owner has that name,
// but "Saga Berg" is a contact.
test.each([
  [
    'sv',
    'Anna Svensson',
    'Anna Svensson gillar kaffe. Annas hund heter Bo.',
    'En kund gillar kaffe. En kunds hund heter Bo.',
  ],
  ['sv', 'Anna Svensson', 'Ring Anna först, och ANNA SVENSSON sist', 'Ring en kund först, och en kund sist'],
  ['sv', 'Anna', 'Ring Anna. När Anna kommer: kaffe', 'Ring en kund. När en kund kommer: kaffe'],
  ['en', 'Anna', "We hold Anna's chair", "We hold a customer's chair"],
  [
    'en',
    'Åsa 💇 Hår & naglar',
    'Hår is Swedish for hair, says Åsa',
    'Hår is Swedish for hair, says a customer',
  ],
  ['sv', 'Saga Berg', 'Saga jobbar, och Saga Berg kommer då', 'Saga jobbar, och en kund kommer då'],
  [
    'sv',
    'Per Holm',
    'Vi tar 500 kr per behandling, av per holm 400',
    'Vi tar 500 kr per behandling, av en kund 400',
  ],
])('in "%s", deleting the contact %s removes their name from "%s"', async (locale, name, text, left) => {
  server.records.merge(workspace, { locale })
  addContact({ name })
  addMemory(text)
  await server.call('deleteContact', { wsId: 'w1', conversationId: 'contact' }, saga)
  expect(texts()).toEqual([left])
})

// A first name is replaced only if the text also contains the full name, or if no full name is
// known. So "Anna" stays for the contact Anna Svensson. For the contact "Anna", the pattern
// refuses adjoining letters, a hyphen or dot before a letter, and a following capitalized word, as
// in "Anna Larsson".
test.each([
  ['Anna Svensson', 'Anna, som klipper herrar, är ledig på måndagar'],
  ['Anna', 'Annandag jul är stängt, Joanna jobbar, och Anna Larsson, Anna-Karin och anna.se är andra'],
  ['Vi', 'Vi har stängt i juli'],
  ['Oliver Ek', 'Vi serverar oliver, på ett bord av ek'],
  ['Monday Yoga Studio', 'Closed on Monday evenings. Our yoga studio is warm'],
  ['June Carter', 'Closed from June to August'],
  ['Hair by Lisa Umeå', 'Hair colour starts at 900 in Umeå'],
])('a text that does not mean the contact %s stays, and can be remembered: "%s"', async (name, text) => {
  addContact({ name }, { fields: { first_name: name.split(' ')[0] } })
  expect(remember(text)).toBeUndefined()
  await server.call('deleteContact', { wsId: 'w1', conversationId: 'contact' }, saga)
  expect(texts()).toEqual([text])
})

test("additions to a contact's name, such as a job title, are ignored", () => {
  addContact({ name: 'Annika | Hår & naglar' })
  expect(remember('Annika vill sitta vid fönstret')).toBe('name')
})

test('placeholder names such as "Instagram User" do not count as names', () => {
  server.records.merge(workspace, { locale: 'en' })
  addContact({ name: 'Instagram User' })
  expect(remember('Instagram users like our films')).toBeUndefined()
})

test("a contact's username, address and noted name are removed too, and the date and author stay", async () => {
  // Without a display name, the full name comes from the noted fields. The "+" and the dots must
  // be escaped in the pattern to match literally.
  addContact(
    { username: 'anna.berg' },
    { email: 'anna+klipp@mejl.se', fields: { first_name: 'Nova', last_name: 'Berg' } },
  )
  addMemory('Skriv till @anna.berg eller Anna+klipp@mejl.se, alltså nova berg', 'm1')
  await server.call('deleteContact', { wsId: 'w1', conversationId: 'contact' }, saga)
  expect(server.records.get(`${workspace}/managerMemory/m1`)).toMatchObject({
    text: 'Skriv till en kund eller en kund, alltså en kund',
    createdBy: saga.uid,
    createdAt: new Date(0),
  })
})

test('the agent saves a fact once, never with the name of a contact, and not beyond the limit', () => {
  addContact({ name: 'Anna Svensson' })
  expect(remember('  Vi har stängt\ni juli. ')).toBeUndefined()
  // The comparison ignores case and punctuation, so this is the fact saved above and adds nothing.
  expect(remember('vi har stängt i juli')).toBeUndefined()
  expect(remember('anna svensson vill ha kaffe')).toBe('name')
  expect(remember('Saga jobbar inte på måndagar')).toBeUndefined()
  expect(texts().sort()).toEqual(['Saga jobbar inte på måndagar', 'Vi har stängt i juli.'])
  // Two facts are saved already, so starting at 2 fills the list to exactly `MEMORY_MAX`.
  for (let n = 2; n < MEMORY_MAX; n++) addMemory(`Rad ${n}`)
  expect(remember('En rad till')).toBe('full')
})

test('the agent deletes only the facts that the message describes', () => {
  const lines = ['Vi har stängt i juli', 'Vi öppnar kl. 9', 'Rabatter bara i juli']
  for (const line of lines) addMemory(line)
  // Neither message may delete anything: no fact mentions August, and "det" describes nothing.
  // Without the check for an empty list of stems, a message without significant words would match
  // every fact.
  expect([forget('det'), forget('att vi har stängt i augusti')]).toEqual([[], []])
  // No fact has exactly these words, so the stems decide. The discounts also mention July, but not
  // being closed.
  expect(forget('att vi är stängda i juli')).toEqual(['Vi har stängt i juli'])
  expect(forget('vi öppnar kl 9')).toEqual(['Vi öppnar kl. 9'])
  expect(texts()).toEqual(['Rabatter bara i juli'])
})
