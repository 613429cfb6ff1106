/*
 * Plays through the academy over HTTP against a real server and checks both the pages and the
 * stored records. The tests share one server, one cookie and the person `saga`, so their order
 * matters: the second test relies on her being the only account, and the third adds another.
 * `send` submits a form and returns where it redirects to, and `show` fetches a page with the
 * current cookie.
 */
import { beforeAll, expect, test } from 'vitest'
import { academyCatalog } from '../../../../shared/account/academy/courses.ts'
import { lessonKey } from '../../../../shared/account/academy/progress.ts'
import { addPerson, type Person } from '../../../testPeople.ts'
import { openServer } from '../../../testSalon.ts'
import { buildExam } from './learning.ts'
import { buildQuiz } from './quiz.ts'

const { courses, certificate } = academyCatalog('/local/site')

const server = openServer({ scope: 'file' })
let saga: Person
let cookie = ''

beforeAll(() => {
  saga = addPerson(server, 'saga@salong.se', 'Saga Lind')
})

const show = async (address: string) =>
  (await fetch(server.origin + address, { headers: { Cookie: cookie } })).text()

/**
 * Redirects are not followed, so that the test can read `Location` and open that page itself.
 * `from` imitates the header with which browsers tell where a request comes from.
 */
async function send(address: string, fields: Record<string, string>, from = 'same-origin') {
  const response = await fetch(server.origin + address, {
    method: 'POST',
    headers: { 'Sec-Fetch-Site': from, Cookie: cookie },
    body: new URLSearchParams(fields),
    redirect: 'manual',
  })
  // Keeps the name and value before the first semicolon, as a browser would send them back. A
  // response without a cookie leaves the earlier one in place.
  cookie = response.headers.get('Set-Cookie')?.split(';')[0] ?? cookie
  return response.headers.get('Location') ?? ''
}

/**
 * The fields are named after the question's position: `[2, 0, 2]` becomes `0=2`, `1=0` and `2=2`.
 */
const buildAnswerFields = (answers: number[]) =>
  Object.fromEntries(answers.map((answer, index) => [index, `${answer}`]))
const progress = () => server.records.get(`academyProgress/${saga.uid}`)
const holder = () => server.records.get(`academyHolders/${saga.uid}`)

test('every lesson has a quiz, with the right options at the positions that the catalogue names', () => {
  for (const { slug, lessons } of courses) {
    for (const lesson of lessons) {
      const quiz = buildQuiz(slug, lesson)
      expect(quiz.map(({ right }) => right)).toEqual(lesson.answers)
      // Three different options, so that no wrong answer reads the same as the right one.
      for (const { options } of quiz) expect(new Set(options).size).toBe(3)
    }
  }
})

test('a learner gets from the first quiz to the certificate', async () => {
  // This entry exists before the first quiz, to show further down that learning does not overwrite
  // it.
  server.records.set(`academyProgress/${saga.uid}`, { auto: { 'get-started/your-first-post': 'post' } })
  const required = courses.filter(({ slug }) => certificate.requires.includes(slug))
  const [first] = required[0]?.lessons ?? []
  if (!first) throw new Error('There is nothing to learn.')

  // The same answers are sent twice. From another site they must leave no trace, and from the same
  // origin they count.
  await send(first.url, buildAnswerFields([2, 0, 2]), 'cross-site')
  expect(progress()).not.toHaveProperty('quiz')
  const result = await send(first.url, buildAnswerFields([2, 0, 2]))
  expect(await show(result)).toContain('2 of 3 right')

  const claim = (slug: string) => send(`/local/site/academy/me`, { slug, name: ' Saga Maria Lind ' })
  for (const { slug, lessons } of required) {
    // Claiming before the course's lessons are finished must not issue a diploma.
    await claim(slug)
    expect(holder()?.diplomas ?? {}).not.toHaveProperty(slug)
    for (const lesson of lessons) await send(lesson.url, buildAnswerFields(lesson.answers))
    expect(await show('/local/site/academy/me')).toContain(`name="slug" value="${slug}"`)
    // An exam sent while a required diploma is still unclaimed. The check for `exams` after the
    // loop shows that it was not counted.
    await send(certificate.url, { attempt: '0' })
    const diploma = await show(await claim(slug))
    expect(diploma).toContain('Saga Maria Lind')
  }
  expect(progress()).toMatchObject({
    auto: { 'get-started/your-first-post': 'post' },
    done: { [lessonKey('get-started', first.slug)]: expect.any(Date) },
    quiz: { [lessonKey('get-started', first.slug)]: first.answers },
  })
  // Claiming a diploma again shows the existing one and changes nothing in the record.
  const holderBefore = holder()
  expect(holderBefore).not.toHaveProperty('exams')
  expect(await show(await claim('get-started'))).toContain('Saga Maria Lind')
  expect(holder()).toEqual(holderBefore)

  // The exam's questions depend on the attempt, so the right answers are built for the same
  // attempt number.
  const answers = (attempt: number) => buildExam(certificate, attempt).map(({ right }) => right)
  // Answers the first `right` questions correctly and the others with -1, which matches no option.
  // With 7, the questions 0 to 6 are right and 7 to 9 are wrong.
  const takeExam = (attempt: number, right: number) =>
    send(certificate.url, {
      ...buildAnswerFields(answers(attempt).map((answer, index) => (index < right ? answer : -1))),
      attempt: `${attempt}`,
    })
  const failed = await show(await takeExam(0, 7))
  expect(failed).toContain('Last time 7 of 10 were right')
  expect(failed).toContain('Worth another look')
  // Attempt 0 is already used up, so even ten right answers change nothing: the record still says
  // one attempt with 7 right.
  await takeExam(0, 10)
  await claim('certified')
  expect(holder()).toMatchObject({ exams: { certified: { passed: false, attempts: 1, right: 7 } } })
  expect(holder()?.diplomas).not.toHaveProperty('certified')

  // Eight of ten is enough to pass, where seven was not.
  await takeExam(1, 8)
  expect(await show(await claim('certified'))).toContain('Brindlemark Certified')
  expect(holder()).toMatchObject({
    diplomas: {
      'get-started': { courseTitle: 'Get started' },
      certified: { issuedOn: new Date().toISOString().slice(0, 10) },
    },
    exams: { certified: { passed: true, attempts: 2, right: 8 } },
  })
})

test('asks who is learning if there are several accounts, and changes only the progress of that one', async () => {
  const kim = addPerson(server, 'kim@gym.se')
  const lesson = courses[3]?.lessons[0]
  if (!lesson) throw new Error('There is no such lesson.')
  // With two accounts and no choice made, the lesson shows no quiz, and answers sent now are not
  // stored for `saga`.
  expect(await show(lesson.url)).not.toContain('type="radio"')
  await send(lesson.url, buildAnswerFields([0, 0, 0]))
  await send(lesson.url, { learner: kim.uid })
  expect(await show(lesson.url)).toContain('type="radio"')
  // Only the middle question is answered. The two left open are stored as -1.
  await send(lesson.url, { 1: '1' })
  const key = 'find-your-customer/who-you-sell-to'
  expect(server.records.get(`academyProgress/${kim.uid}`)).toMatchObject({ quiz: { [key]: [-1, 1, -1] } })
  expect(progress()?.quiz).not.toHaveProperty(key)
})

test('an unknown page answers 404', async () => {
  // `constructor` is a name that plain objects inherit, so a careless lookup by key would find
  // something there.
  for (const subpath of ['nothing', 'get-started/nothing', 'me/more', 'diploma?id=x', 'constructor']) {
    const { status } = await fetch(`${server.origin}/local/site/academy/${subpath}`)
    expect([subpath, status]).toEqual([subpath, 404])
  }
})
