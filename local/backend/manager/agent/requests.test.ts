/*
 * Sends chat messages to the agent as a member would and checks the cards it returns and the
 * records it stores. Tables pair each request with the result it should give, in English and
 * Swedish, for new posts, for changes to the last draft and for changes to a week plan. All tests
 * share one server, one chat and one fixed time, so posts and plans pile up from case to case.
 * Cases that depend on a certain draft or plan therefore create it first.
 */
import { TZDate } from '@date-fns/tz'
import { format } from 'date-fns'
import { expect, test } from 'vitest'
import type { WeekPlan } from '../../../../shared/manager/weekPlan.ts'
import type { Post } from '../../../../shared/posts/post.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { openSalon } from '../../../testSalon.ts'
import { sendToAgent } from '../sendToAgent.ts'
import type { PostCard } from './postCards.ts'

/**
 * Monday 08:00 in Stockholm, which is at +01:00 on this date. The weekdays in the tables count
 * from here: "tomorrow" is Tuesday, and "today at 10" still lies ahead.
 */
const MONDAY = Date.parse('2027-03-15T08:00+01:00')
const WORKSPACE = 'workspaces/w1'

/**
 * Only Facebook and Threads are connected, so these are the platforms that the tables can expect.
 */
const { server, saga } = openSalon(
  { editor: 'saga' },
  { channels: { fb: 'facebook', th: 'threads' }, now: MONDAY },
)

/** Everything is said in the same chat, so a new request must not change the last draft. */
function say(text: string): { text: string; cards: PostCard[] } {
  // The fixed `threadId` keeps all messages in one conversation, which is how "Shorter, please"
  // can refer to the message before it.
  const caller = { workspace: WORKSPACE, uid: saga.uid, mayEdit: true, threadId: 'chat' }
  const { answer } = sendToAgent(server, { ...caller, text })
  // An answer without cards gives an empty list, so tests can compare `cards` directly.
  return { text: answer.text, cards: answer.cards ?? [] }
}

/** A day and an hour, such as "Friday 10:00", and the platforms. */
function describePost({ scheduledAt, targets = {} }: Post): string {
  // The time zone is set explicitly, so the weekday and hour do not depend on the machine that
  // runs the tests.
  const time = format(new TZDate(timestampMs(scheduledAt), 'Europe/Stockholm'), 'EEEE HH:mm')
  // Lists every target, enabled or not. The expectation "0 threads" therefore holds only if
  // Threads follows the time directly, with no Facebook target left in between.
  return [time, ...Object.values(targets).map(({ platform }) => platform)].join(' ')
}

/**
 * Reads the stored record through the id in the card's link, so the checks cover what was saved
 * and not only what the card shows.
 */
const findPost = ({ link }: PostCard): Post =>
  server.records.get<Post>(`${WORKSPACE}/posts/${link?.id}`) as Post

/** What each request gives. `post` is found in the post's day, hour and platforms. */
const WRITE: [request: string, text: string, post?: string][] = [
  [
    'Write a post about our loyalty card. The tenth coffee is free.',
    'Our loyalty card. The tenth coffee is free.',
  ],
  [
    'Can you write a post about the new floor? We are closed on Monday and Tuesday because of it.',
    'The new floor. We are closed on Monday and Tuesday because of it.',
  ],
  [
    'Write a fun post about Bella, our salon dog, and ask people for the name of theirs.',
    'Bella, our salon dog. … 😄 Tell us the name of yours!',
  ],
  ['Make a post about how to choose running shoes. Not too long, please.', 'How to choose running shoes.'],
  [
    'Write that we have two free times tomorrow, at ten and at half past two.',
    'We have two free times tomorrow, at ten and at half past two.',
    'Monday',
  ],
  [
    'I want a post for Facebook about the reading evening on 12 March. Everyone is welcome, and it costs nothing.',
    'The reading evening on 12 March. Everyone is welcome, and it costs nothing.',
    ':00 facebook',
  ],
  [
    'Please write something nice about our oldest customer. She turns ninety on Sunday.',
    'Hello everyone! Our oldest customer. She turns ninety on Sunday.',
  ],
  ['Write a post: summer hours from June. We close at four.', 'Summer hours from June. We close at four.'],
  ['Post about the new menu. Mention the vegan burger.', 'The new menu. The vegan burger.'],
  ['Write a thank-you post to everybody who voted for us.', 'Thank you to everybody who voted for us.'],
  [
    'Skriv ett inlägg om vårt stämpelkort. Den tionde kaffen är gratis.',
    'Vårt stämpelkort. Den tionde kaffen är gratis.',
  ],
  [
    'Kan du skriva ett inlägg om det nya golvet? Vi har stängt måndag och tisdag på grund av det.',
    'Det nya golvet. Vi har stängt måndag och tisdag på grund av det.',
  ],
  [
    'Skriv något kul om Bella, vår salongshund, och fråga vad deras heter.',
    'Bella, vår salongshund. … 😄 Berätta gärna vad er heter!',
  ],
  ['Gör ett inlägg om hur man väljer löparskor. Inte för långt, tack.', 'Hur man väljer löparskor.'],
  [
    'Skriv att vi har två lediga tider i morgon, klockan tio och halv tre.',
    'Vi har två lediga tider i morgon, klockan tio och halv tre.',
    'Monday',
  ],
  [
    'Jag vill ha ett inlägg till Facebook om läskvällen den 12 mars. Alla är välkomna och det är gratis.',
    'Läskvällen den 12 mars. Alla är välkomna och det är gratis.',
    ':00 facebook',
  ],
  [
    'Skriv gärna något fint om vår äldsta kund. Hon fyller nittio på söndag.',
    'Hej på er! Vår äldsta kund. Hon fyller nittio på söndag.',
  ],
  [
    'Skriv ett inlägg: sommartider från juni. Vi stänger klockan fyra.',
    'Sommartider från juni. Vi stänger klockan fyra.',
  ],
  ['Inlägg om den nya menyn. Nämn den veganska burgaren.', 'Den nya menyn. Den veganska burgaren.'],
  ['Skriv ett tack till alla som röstade på oss.', 'Tack till alla som röstade på oss.'],

  ["Could you do a post saying we're closed on Thursday?", "We're closed on Thursday."],
  ['Draft something short about balayage, for Friday at 10', 'Balayage.', 'Friday 10:00'],
  ["We're hiring a barista. Can you write a post?", "We're hiring a barista."],
  ['We turn ten on Saturday! Write that there is cake', 'We turn ten on Saturday! There is cake.'],
  ['Let our followers know that the sauna is broken until Wednesday', 'The sauna is broken until Wednesday.'],
  ['Post about yoga on Tuesdays at 18. No need to book.', 'Yoga on Tuesdays at 18. No need to book.'],
  ["Write a post to promote our gift cards before Mother's Day", "Our gift cards before Mother's Day."],
  [
    "I'd like to say thanks to everyone who came to the opening",
    'Thanks to everyone who came to the opening.',
  ],
  ["Write about why stretching matters and don't make it boring", 'Why stretching matters. … 😄'],
  [
    'Write a post about our new chairs. Make it short and friendly, and add an emoji.',
    'Hello everyone! Our new chairs. … 😊',
  ],
  ['Write a post on Saturday about the sale, only on Threads', 'The sale.', 'Saturday 10:00 threads'],
  [
    'Hjälp mig skriva ett inlägg om att vi fyller 10 år, vi öppnade 2016',
    'Vi fyller 10 år, vi öppnade 2016.',
  ],
  ['Skapa ett inlägg med tre tips för torrt hår på vintern', 'Tre tips för torrt hår på vintern.'],
  ['Säg till våra följare att bastun är trasig till onsdag', 'Bastun är trasig till onsdag.'],
  [
    'Inlägg om yoga på tisdagar kl. 18. Ingen bokning behövs.',
    'Yoga på tisdagar kl. 18. Ingen bokning behövs.',
  ],
  ['Jag vill tacka alla som kom på invigningen', 'Tack till alla som kom på invigningen.'],
  ['Post on Facebook tomorrow at 7am that the road is icy', 'The road is icy.', 'Tuesday 07:00 facebook'],
  ['Skriv 25 % på alla årskort i januari', '25 % på alla årskort i januari.'],
  ['Write a post for Saturday: we have fresh tea from 9', 'We have fresh tea from 9.', 'Saturday 10:00'],
  ['Lägg ut att vi har stängt på fredag', 'Vi har stängt på fredag.'],
  ['Skriv att vi har en ledig tid idag kl 10', 'Vi har en ledig tid idag kl 10.', 'Monday 08:30'],
  ['Tipsa om hårinpackning, på både Facebook och Threads', 'Hårinpackning.', 'facebook threads'],
  ['Great, now do one about the lemon cake', 'The lemon cake.'],
  ['Write a post reminding people to book their classes early', 'Book your classes early.'],
  ['Skriv ett längre inlägg om hur vi rostar kaffe', 'Hur vi rostar kaffe. … Tipsa gärna en vän'],
]

// One test runs the whole table, hence the longer timeout.
test('a request to write gives a draft that says what was asked for', { timeout: 30_000 }, () => {
  // Without a third entry, `post` is an empty string, which every description contains, so time
  // and platforms are not checked.
  for (const [request, text, post = ''] of WRITE) {
    const { cards } = say(request)
    // The request is passed as the message of each check, because a failure in the loop would not
    // otherwise tell which case it was.
    expect(
      cards.map(({ kind }) => kind),
      request,
    ).toEqual(['post'])
    // " … " stands for text in between that does not matter. "Why stretching matters. … 😄" gives
    // the start "Why stretching matters." and the end "😄". Without it, `end` is empty and only the
    // start is checked.
    const [start = '', end = ''] = text.split(' … ')
    // The post has line breaks between its paragraphs, while the table has everything on one line,
    // so each run of whitespace becomes one space.
    const written = cards[0]?.lines[0]?.replace(/\s+/g, ' ')
    // `startsWith` yields only true or false, so the message adds the text that was written.
    expect(written?.startsWith(start), `${request}: ${written}`).toBe(true)
    // The end may be followed by more, such as hashtags, so it only has to occur somewhere.
    expect(written, request).toContain(end)
    expect(describePost(findPost(cards[0] as PostCard)), request).toContain(post)
  }
})

/**
 * Has something for each kind of change to work on: a weekday, an emoji, several sentences, an
 * exclamation mark and a hashtag. The patterns below quote parts of it, so they must change
 * together with it.
 */
const DRAFT = 'We have new chairs on Saturday. 🪑 They are red. Come and try one! #chairs'
/**
 * The same draft in Swedish, sentence by sentence, for the requests in `CHANGE_SV`.
 */
const DRAFT_SV = 'Vi har nya stolar på lördag. 🪑 De är röda. Kom och provsitt! #stolar'

/** The expected text begins with "…" if only its end matters. */
const CHANGE: [request: string, text: RegExp, post?: string][] = [
  ['Shorter, please', /^.{40,75}$/s],
  ['Make it a bit more playful', /😄$/],
  ['Without hashtags', /^[^#]+$/],
  ['With an emoji at the end', /😊$/],
  ['Move it to tomorrow at nine', /#chairs/, 'Tuesday 09:00'],
  ['Add: Bring a friend!', /Bring a friend!$/],
  ['Remove the last sentence', /#chairs$/],
  ['Ask a question at the end', /\?$/],
  ['Can you take out the emojis?', /^\P{Extended_Pictographic}+$/u],
  ['Add our address, Main Street 5', /Our address, Main Street 5\.$/],
  ['Start with a question instead', /^Did you know\?/],
  ['Change Saturday to Sunday', /on Sunday/],
  ['Only on Threads', /#chairs/, '0 threads'],
  ['Try again', /Write to us here\.$/],
  ['Add a line at the end saying bring your own mat', /\n\nBring your own mat\.$/],
  ['Can you put our phone number in, 01904 555 123?', /\n\nOur phone number, 01904 555 123\.$/],
  ['Make it 5pm', /#chairs/, '17:00'],
  ['It is too boring', /😄$/],
  ["It's Sunday, not Saturday", /on Sunday\./],
  ["That's lovely. Could you post it tomorrow at 9 on Facebook and Threads?", /#chairs/, 'Tuesday 09:00'],
  ['On Facebook and Threads, but not on Instagram', /#chairs/, 'facebook threads'],
  ['It costs 20 pounds, add that', /\n\nIt costs 20 pounds\.$/],
  ['Change come and try one to welcome', /red\. Welcome!/],
  ['Less exclamation marks', /^[^!]+$/],
  ['Friday at 5 would be better', /#chairs/, 'Friday 17:00'],
  ['Move the chairs to Friday at 3', /#chairs/, 'Friday 15:00'],
]
/**
 * Some requests leave the hour open: "söndag kväll" (Sunday evening) is expected to give 18:00.
 */
const CHANGE_SV: typeof CHANGE = [
  ['Kortare, tack', /^.{40,75}$/s],
  ['Gör det lite roligare', /😄$/],
  ['Utan hashtaggar', /^[^#]+$/],
  ['Med en emoji på slutet', /😊$/],
  ['Flytta det till i morgon klockan nio', /#stolar/, 'Tuesday 09:00'],
  ['Lägg till: Ta med en vän!', /Ta med en vän!$/],
  ['Ta bort sista meningen', /#stolar$/],
  ['Ställ en fråga i slutet', /\?$/],
  ['Mindre säljigt, tack', /^[^!]+$/],
  ['Det är för långt', /^.{40,75}$/s],
  ['Lägg ut det på fredag kl 18 i stället', /#stolar/, 'Friday 18:00'],
  ['Försök igen', /Skriv till oss här\.$/],
  ['Nej, ut på söndag kväll', /#stolar/, 'Sunday 18:00'],
]

// `%s` in the title takes the first entry of each row, which is the order that the draft is
// written with.
test.each([
  ['Write a post:', DRAFT, CHANGE],
  ['Skriv ett inlägg:', DRAFT_SV, CHANGE_SV],
])('the draft that was just shown is changed as asked ("%s")', (order, draft, changes) => {
  for (const [request, text, post = ''] of changes) {
    // Writes the draft anew for every request, so that each change starts from the same text and
    // not from the result of the one before.
    say(`${order} ${draft}`)
    const { cards } = say(request)
    // Exactly one post card is expected: a change must neither be answered with text alone nor
    // give a second proposal.
    expect(
      cards.map(({ kind }) => kind),
      request,
    ).toEqual(['post'])
    // Checks the whole text of the card. The patterns lack the `m` flag, so `$` is the end of the
    // post and not of a line: "😄" must be the very last character.
    expect(cards[0]?.text, request).toMatch(text)
    expect(describePost(findPost(cards[0] as PostCard)), request).toContain(post)
  }
})

// Each of these could be mistaken for an order to post or change something, since it contains
// words such as "post it" or "skicka".
test.each(["Don't post it", 'Undo', 'Lägg inte ut den', 'Nej vänta, skicka inte det', 'Ångra'])(
  '"%s" changes nothing, and says what the member can do',
  (request) => {
    // Gives the chat a recent draft, which the request could wrongly be applied to.
    say('Write that we have new chairs')
    // The pattern accepts either language, because the requests come in both. The empty `cards`
    // shows that no new proposal was made.
    expect(say(request)).toEqual({
      text: expect.stringMatching(/cancel its schedule|avbryta schemaläggningen/),
      cards: [],
    })
  },
)

test('what is not understood is named, and the rest is done', () => {
  say('Write that we have new chairs')
  // Half of the request can be done and half cannot. The answer must quote the part that was left
  // out, and the single card must still show the emoji at the end.
  expect(say('Add an emoji, and call Anna')).toMatchObject({
    text: expect.stringContaining('I have not used "call Anna"'),
    cards: [{ text: expect.stringMatching(/😊$/) }],
  })
})

test('an earlier proposal is changed if its topic is named', () => {
  // The order matters: the post about chairs is the latest, so only the named topic can lead back
  // to the one about appointments.
  say('Write a post about our free appointments')
  say('Write a post about our new chairs')
  // Also shows that "at 3" without morning or afternoon is taken as 15:00.
  expect(say('Move the post about free appointments to Friday at 3').cards).toMatchObject([
    { text: expect.stringContaining('free appointments'), title: 'Schedule it for Friday 15:00' },
  ])
})

/**
 * Each result lists the whole week after the change. The untouched entries show the starting
 * point: Monday, Wednesday and Friday at 10:00. A note in brackets marks an item whose text must
 * have changed, either "shorter" or the new topic.
 */
const WEEK: [request: string, expected: string][] = [
  ["Move Friday's post to Saturday at 9", 'monday 10:00, wednesday 10:00, saturday 09:00'],
  ['Remove the post on Wednesday', 'monday 10:00, friday 10:00'],
  ["We're closed on Mondays, move it to Tuesday", 'tuesday 10:00, wednesday 10:00, friday 10:00'],
  ['Vi har stängt på onsdag så inget inlägg då', 'monday 10:00, friday 10:00'],
  ['Flytta det första till tisdag', 'tuesday 10:00, wednesday 10:00, friday 10:00'],
  ["Make Monday's post shorter", 'monday 10:00 (shorter), wednesday 10:00, friday 10:00'],
  ['Flytta fredagens inlägg till lördag kl 9', 'monday 10:00, wednesday 10:00, saturday 09:00'],
  ['Ta bort onsdagens inlägg', 'monday 10:00, friday 10:00'],
  ['Gör måndagens inlägg kortare', 'monday 10:00 (shorter), wednesday 10:00, friday 10:00'],
  ['Move the Monday post to 8 in the morning', 'monday 08:00, wednesday 10:00, friday 10:00'],
  ['Only Tuesday and Friday, at 9', 'tuesday 09:00, friday 09:00'],
  ['Could the Monday post go out at 8am instead of 10am?', 'monday 08:00, wednesday 10:00, friday 10:00'],
  ["Don't need the Wednesday one", 'monday 10:00, friday 10:00'],
  ['Bara två inlägg', 'monday 10:00, wednesday 10:00'],
  [
    'Tuesday tea, Sunday our chairs',
    'monday 10:00, tuesday 10:00, wednesday 10:00, friday 10:00, sunday 10:00',
  ],
  ['Saturday should be about tea', 'monday 10:00, wednesday 10:00, friday 10:00, saturday 10:00'],
  [
    'Byt ut fredagens inlägg mot ett om presentkort',
    'monday 10:00, wednesday 10:00, friday 10:00 (Presentkort)',
  ],
]

test('the week that was just shown is changed as asked', () => {
  for (const [request, expected] of WEEK) {
    // Plans the week again for every request, so that the changes do not add up.
    say('Plan next week')
    // A function, because the plan is read both before and after the request. It takes the last
    // plan in the list and leaves out skipped items, so a removed post is simply absent from the
    // result.
    const readItems = () =>
      server.records
        .list<WeekPlan>(`${WORKSPACE}/plans`)
        .at(-1)
        ?.items.filter(({ decision }) => decision !== 'skipped') ?? []
    // Must be read before the request is sent, as the old texts are needed to tell whether one
    // became shorter.
    const before = readItems()
    // The changed week must come back as a single plan that still waits for approval.
    expect(say(request).cards, request).toMatchObject([{ kind: 'plan', status: 'pending' }])
    const items = readItems().map(({ weekday, time, text }, index) => {
      // Compares with the item that had the same position before. An item without a predecessor is
      // compared with length 0 and so never counts as shorter.
      const change =
        /Presentkort/.exec(text) ?? (text.length < (before[index]?.text.length ?? 0) && 'shorter')
      // Adds the note only if the expected text contains it. After "Remove the post on Wednesday",
      // Friday moves from third to second place and is compared with Wednesday's old text, so it
      // could look shorter although nobody changed it. For "Make Monday's post shorter", the first
      // item gives "monday 10:00 (shorter)".
      return `${weekday} ${time}${change && expected.includes(`(${change})`) ? ` (${change})` : ''}`
    })
    // Compares the full list, so an item that was moved, added or lost by mistake fails the case
    // too.
    expect(items.join(', '), request).toBe(expected)
  }
})
