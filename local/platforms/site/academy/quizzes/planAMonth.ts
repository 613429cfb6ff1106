/*
 * Lists the questions for five lessons on planning a month of posts, from choosing themes to
 * checking the calendar. Lessons are found by slug and hold three questions, in the order in which
 * they are written. Within a question the order is fixed by the `Question` tuple: text, right
 * answer, two wrong answers. There is no flag for the right one, so sorting or shuffling these
 * strings in the source would lose it.
 */
import type { CourseQuizzes } from './question.ts'

/**
 * Where an answer is a number, the wrong ones lie on both sides of it: "Three to five" themes
 * stands between one for every day of the month and a single one. Moving the range means checking
 * both again. Some answers describe what the product does, such as an evergreen post that comes
 * back later with a fresh caption, or ideas without a date that belong among the drafts. They are
 * plain text that nothing here ties to that behaviour, so they must follow when it changes.
 */
export const planAMonth: CourseQuizzes = {
  'content-pillars': [
    [
      'What are good themes for a hair salon to come back to?',
      'Care at home, before and after, free appointments',
      'Hair, more hair, the weather, and what is on television',
      'Whatever comes to mind that morning',
    ],
    [
      'How many themes are enough?',
      'Three to five',
      'One for every day of the month',
      'One, or people lose the thread',
    ],
    [
      'One of your themes never gets an answer. What do you do after a month?',
      'Put another theme in its place',
      'Post it twice as often',
      'Stop posting for a while',
    ],
  ],
  'a-weekly-rhythm': [
    [
      'Why give each theme a weekday?',
      'You never start from an empty page',
      'The platforms ask for it',
      'People only read you on that day',
    ],
    [
      'Your best rhythm is three posts a week. This week you are ill. What is wise?',
      'Let one good old post come back',
      'Post six times next week',
      'Explain your illness in three posts',
    ],
    [
      'How do you find out when your followers are there?',
      'Look at the best times in your analytics',
      'Post at midnight, when nobody else does',
      'Ask each of them in a message',
    ],
  ],
  'batch-in-one-sitting': [
    [
      'What do you do before you sit down to write the whole month?',
      'Collect ideas and photos while you work',
      'Keep a whole weekend free for it',
      'Read every post of last year',
    ],
    [
      'In which order is it quickest?',
      'First all the texts, then all the pictures',
      'One post with everything it needs, and then the next one',
      'All the hashtags first, then see what fits',
    ],
    [
      'You have eight drafts, and an hour is over. What now?',
      'Schedule them, and stop',
      'Publish all eight, so that they are done',
      'Delete the four weakest and start again',
    ],
  ],
  'one-idea-many-posts': [
    [
      'Your post about dry winter hair did well. What can you make of it?',
      'A short video, a question and a tip',
      'The same post again tomorrow morning',
      'Nothing, since everybody has already seen it',
    ],
    [
      'Which idea has the most posts in it?',
      'Questions that customers ask before their first visit',
      'That you are closed on Monday because of the holiday',
      'Our new door handle',
    ],
    [
      'You make a post evergreen. What does Brindlemark do?',
      'It brings the post back later, with a fresh caption',
      'It keeps the post at the top of your profile',
      'It stops the post from being deleted',
    ],
  ],
  'the-month-in-the-calendar': [
    [
      'You look at the whole month. What do you look for first?',
      'Empty weeks, and days that matter to your customers',
      'Whether every day has a post',
      'Whether the colours look even',
    ],
    [
      "A post about Mother's Day stands on the day itself. What do you do?",
      'Drag it to the week before, while people still book',
      'Leave it, since that is when it is true',
      'Post it every day that week',
    ],
    [
      'Ideas without a date: where do they belong?',
      'Among your drafts, until a day suits them',
      'On the last day of the month',
      'In the calendar, on any free day',
    ],
  ],
}
