/*
 * Holds the academy's content as a compact table and expands it into the catalog shape.
 * `academyCatalog` walks the table once, builds the URLs from the given site, and adds up the
 * minutes of each course from its lessons. The certificate is written out by hand and refers to
 * courses by slug, so it has to be kept in step with the table.
 */
import type { AcademyCatalog } from './catalog.ts'

/** `answers` has the index of the right option for each question of the lesson's quiz. */
type Lesson = [slug: string, title: string, minutes: number, answers: number[]]

interface Course {
  title: string
  lessons: Lesson[]
}

/**
 * The keys are the course slugs. Together with the lesson slugs they form both the URLs and the
 * lesson keys under which a user's progress is stored, so renaming one detaches the progress saved
 * under the old key. The order matters too: `nextAcademyStep` suggests the first unfinished course
 * to a newcomer, and lessons are taken in the order listed here.
 */
const COURSES: Record<string, Course> = {
  'get-started': {
    title: 'Get started',
    lessons: [
      ['connect-your-accounts', 'Connect your accounts', 4, [1, 0, 2]],
      ['teach-it-your-voice', 'Teach it your voice', 5, [2, 1, 0]],
      ['your-first-post', 'Your first post', 5, [0, 2, 1]],
      ['plan-your-first-week', 'Plan your first week', 5, [1, 2, 0]],
      ['meet-ruvo', 'Meet Ruvo', 4, [2, 0, 1]],
    ],
  },
  'comments-to-customers': {
    title: 'From comments to customers',
    lessons: [
      ['how-comment-to-dm-works', 'How a comment becomes a message', 4, [0, 1, 2]],
      ['pick-the-offer-and-the-keyword', 'Pick the offer and the keyword', 4, [2, 0, 1]],
      ['build-the-automation', 'Build the auto-reply', 6, [1, 0, 2]],
      ['write-the-post-that-asks', 'Write the post that asks', 5, [0, 2, 1]],
      ['follow-up-and-measure', 'Follow up and measure', 6, [2, 1, 0]],
    ],
  },
  'posts-people-stop-for': {
    title: 'Posts people stop for',
    lessons: [
      ['the-first-line', 'The first line', 5, [1, 2, 0]],
      ['a-brief-claude-can-use', 'A brief Claude can use', 5, [0, 1, 2]],
      ['one-clear-next-step', 'One clear next step', 4, [2, 0, 1]],
      ['fit-each-channel', 'Fit each channel', 5, [1, 0, 2]],
    ],
  },
  'find-your-customer': {
    title: 'Find your customer',
    lessons: [
      ['who-you-sell-to', 'Who you sell to', 5, [2, 1, 0]],
      ['what-they-want', 'What they want', 5, [0, 2, 1]],
      ['your-one-sentence', 'Your one sentence', 5, [1, 0, 2]],
      ['proof-and-doubts', 'Proof and doubts', 6, [2, 0, 1]],
      ['your-voice', 'Your voice', 6, [0, 1, 2]],
    ],
  },
  'plan-a-month': {
    title: 'Plan a month',
    lessons: [
      ['content-pillars', 'What to write about', 5, [1, 2, 0]],
      ['a-weekly-rhythm', 'A weekly rhythm', 4, [0, 2, 1]],
      ['batch-in-one-sitting', 'Write it all in one sitting', 6, [2, 1, 0]],
      ['one-idea-many-posts', 'One idea, many posts', 5, [1, 0, 2]],
      ['the-month-in-the-calendar', 'The month in the calendar', 5, [0, 1, 2]],
    ],
  },
  'instagram-customers': {
    title: 'Customers from Instagram',
    lessons: [
      ['a-profile-that-converts', 'A profile that brings bookings', 5, [2, 0, 1]],
      ['reels-and-stories', 'Reels and stories', 6, [1, 2, 0]],
      ['captions-with-one-next-step', 'Captions with one next step', 5, [0, 2, 1]],
      ['reply-fast', 'Reply fast', 5, [2, 1, 0]],
      ['collabs-and-local-reach', 'Collabs and local reach', 5, [1, 0, 2]],
    ],
  },
  'email-list-from-social': {
    title: 'An email list from your posts',
    lessons: [
      ['an-offer-worth-an-email', 'An offer worth an email address', 5, [0, 1, 2]],
      ['where-to-ask', 'Where to ask', 5, [2, 0, 1]],
      ['a-signup-people-trust', 'A sign-up people trust', 5, [1, 2, 0]],
      ['the-welcome-email', 'The welcome email', 6, [0, 2, 1]],
      ['how-often-to-send', 'How often to send', 5, [2, 1, 0]],
    ],
  },
}

/**
 * Starts from 0, so a course without lessons gets 0 minutes instead of an error from `reduce`.
 */
const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0)

/**
 * `Required` promises callers a certificate, so its `requires` can be read without a check. A
 * course's minutes are derived: `get-started` gets 4 + 5 + 5 + 5 + 4 = 23. The certificate's 77 is
 * fixed: 23 + 25 + 19 for the three required courses, plus 10 for the exam. Changing a lesson's
 * length in one of those courses means changing the 77 as well. The `answers` lists are the
 * table's own arrays, not copies, so callers must not modify them.
 */
export function academyCatalog(site: string): Required<AcademyCatalog> {
  const academy = `${site}/academy`
  return {
    courses: Object.entries(COURSES).map(([course, { title, lessons }]) => ({
      slug: course,
      title,
      url: `${academy}/${course}`,
      minutes: sum(lessons.map(([, , minutes]) => minutes)),
      lessons: lessons.map(([slug, name, minutes, answers]) => ({
        slug,
        title: name,
        url: `${academy}/${course}/${slug}`,
        minutes,
        answers,
      })),
    })),
    certificate: {
      slug: 'certified',
      title: 'Brindlemark Certified',
      url: `${academy}/certified`,
      requires: ['get-started', 'comments-to-customers', 'posts-people-stop-for'],
      questions: 10,
      pass: 8,
      examMinutes: 10,
      minutes: 77,
    },
  }
}
