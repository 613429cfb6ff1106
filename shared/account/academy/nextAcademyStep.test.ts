/*
 * Checks which step the academy suggests for a given progress and set of diplomas, and how stored
 * quiz answers and lesson keys are read. The cases start from the real catalog, so the expected
 * slugs, answers and minutes follow the course table and change with it. Small helpers build
 * stored records, and `step` runs them through the normalizers before asking for the next step.
 */
import { expect, test } from 'vitest'
import type { AcademyCatalog } from './catalog.ts'
import { academyCatalog } from './courses.ts'
import { nextAcademyStep } from './nextAcademyStep.ts'
import {
  isLessonKey,
  normalizeAcademyHolder,
  normalizeAcademyProgress,
  parseQuizAnswers,
} from './progress.ts'

const catalog = academyCatalog('https://a.se')
const COURSES = catalog.courses.map(({ slug }) => slug)
const REQUIRED = catalog.certificate?.requires ?? []

/**
 * Builds the stored progress of a user who has done all lessons of the given courses and answered
 * the quizzes correctly. The answers are joined to a text such as "1,0,2", so these cases also go
 * through the text form of `parseQuizAnswers`.
 */
function progressAfter(courses: string[], doneAt: unknown = 1) {
  const lessons = catalog.courses
    .filter(({ slug }) => courses.includes(slug))
    .flatMap(({ slug, lessons }) => lessons.map((lesson) => ({ ...lesson, key: `${slug}/${lesson.slug}` })))
  return {
    done: Object.fromEntries(lessons.map(({ key }) => [key, doneAt])),
    quiz: Object.fromEntries(lessons.map(({ key, answers }) => [key, answers.join()])) as Record<
      string,
      unknown
    >,
  }
}

/**
 * The id must not be empty, because a diploma without one is dropped when the holder is
 * normalized.
 */
const diplomas = (slugs: string[]) => ({
  diplomas: Object.fromEntries(slugs.map((slug) => [slug, { id: `${slug}-1`, issuedOn: '2025-03-07' }])),
})

/**
 * Replaces the answers of one lesson but leaves it marked as done, so the quiz alone decides
 * whether the course is complete.
 */
function progressWithAnswers(lesson: string, answers: unknown) {
  const { done, quiz } = progressAfter(['get-started'])
  return { done, quiz: { ...quiz, [lesson]: answers } }
}

/**
 * Takes raw records, so a case can pass undefined or odd values just as they might be stored.
 */
const step = (progress: unknown, holder?: unknown, courses: AcademyCatalog = catalog) =>
  nextAcademyStep(courses, normalizeAcademyProgress(progress), normalizeAcademyHolder(holder))

const lessonOf = (url: string) => ({ kind: 'course', lesson: { url: `https://a.se/academy/${url}` } })

// `toMatchObject` compares just the listed fields. In the second case, activity at 9 beats
// activity at 5, so `plan-a-month` wins although `get-started` comes first. Its lessons take 25
// minutes, and the two done ones take 5 and 4, which leaves 16. The lesson `a-weekly-rhythm` is
// still next, because it is done but its quiz has no answers. With one wrong answer, `minutesLeft`
// is 0 since all lessons are done.
test.each<[string, unknown, unknown, object]>([
  ['a newcomer', undefined, undefined, { ...lessonOf('get-started/connect-your-accounts'), started: false }],
  [
    'a user whose latest activity was in another course',
    {
      done: {
        'get-started/meet-ruvo': { toMillis: () => 5 },
        'plan-a-month/content-pillars': 9,
        'plan-a-month/a-weekly-rhythm': 'odd',
      },
      quiz: { 'plan-a-month/content-pillars': [1, 2, 0] },
    },
    undefined,
    { ...lessonOf('plan-a-month/a-weekly-rhythm'), started: true, minutesLeft: 16 },
  ],
  [
    'a user who has only answered a quiz',
    { quiz: { 'find-your-customer/your-voice': '0,0,0' } },
    undefined,
    { ...lessonOf('find-your-customer/who-you-sell-to'), started: true },
  ],
  [
    'a user who left out a question',
    { quiz: { 'find-your-customer/your-voice': '0,0,-1' } },
    undefined,
    { ...lessonOf('get-started/connect-your-accounts'), started: false },
  ],
  [
    'one wrong answer',
    progressWithAnswers('get-started/meet-ruvo', '2,0,0'),
    undefined,
    { ...lessonOf('get-started/meet-ruvo'), minutesLeft: 0 },
  ],
  [
    'one answer too many',
    progressWithAnswers('get-started/meet-ruvo', [2, 0, 1, 1]),
    undefined,
    lessonOf('get-started/meet-ruvo'),
  ],
  [
    'a finished course',
    progressAfter(['get-started']),
    undefined,
    { kind: 'claim', course: { slug: 'get-started' } },
  ],
  [
    'a diploma that has no id',
    progressAfter(['get-started']),
    { diplomas: { 'get-started': { issuedOn: '2025-03-07' } } },
    { kind: 'claim' },
  ],
  [
    'the diplomas that the certificate needs',
    progressAfter(REQUIRED),
    diplomas(REQUIRED),
    { kind: 'exam', status: { examPassed: false, stepsDone: 3, steps: 4 } },
  ],
  [
    'a passed exam',
    progressAfter(REQUIRED),
    { ...diplomas(REQUIRED), exams: { certified: { passed: true } } },
    { kind: 'exam', status: { examPassed: true, stepsDone: 4 } },
  ],
  [
    'the certificate, with courses left',
    progressAfter(REQUIRED),
    diplomas([...REQUIRED, 'certified']),
    { ...lessonOf('find-your-customer/who-you-sell-to'), started: false },
  ],
  ['everything', progressAfter(COURSES), diplomas([...COURSES, 'certified']), { kind: 'certified' }],
])('the next step after %s', (_, progress, holder, next) => {
  expect(step(progress, holder)).toMatchObject(next)
})

// The empty course comes first in the list, so it would be picked as the next lesson if it weren't
// filtered out.
test('without a certificate the academy can be finished, and courses without lessons are ignored', () => {
  const empty = { slug: 'soon', title: 'Soon', url: '', minutes: 0, lessons: [] }
  const courses = { courses: [empty, ...catalog.courses] }
  expect(step(progressAfter(COURSES), diplomas(COURSES), courses)).toEqual({ kind: 'finished' })
})

// The text with 21 zeros has 41 characters, so it fails on the number of answers and not on the
// length limit of 80.
test.each<[unknown, number[] | undefined]>([
  ['0,25,-1', [0, 25, -1]],
  ['0,125', undefined],
  ['0,-2', undefined],
  ['', undefined],
  [
    [0, 19, -1],
    [0, 19, -1],
  ],
  [[0, 25], undefined],
  [[0.5], undefined],
  [Array(21).fill(0), undefined],
  [Array(21).fill(0).join(), undefined],
  [{ 0: 1 }, undefined],
])('the quiz answers %j are parsed as %j', (stored, answers) => {
  expect(parseQuizAnswers(stored)).toEqual(answers)
})

test('a lesson key has the slugs of the course and of the lesson', () => {
  // Two slugs of 70 letters and the slash make 141 characters, one more than a lesson key may
  // have.
  const long = 'a'.repeat(70)
  const keys = [
    'get-started/meet-ruvo',
    'a/1',
    'a',
    'a/b/c',
    'A/b',
    'a--b/c',
    '-a/b',
    'a/b\n',
    `${long}/${long}`,
  ]
  expect(keys.filter(isLessonKey)).toEqual(['get-started/meet-ruvo', 'a/1'])
})
