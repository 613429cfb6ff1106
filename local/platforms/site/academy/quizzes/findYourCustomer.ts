/*
 * Provides fifteen questions for five lessons about knowing one's customers. The lesson pages use
 * them three at a time, and `buildExam` draws on them too if the certificate requires this course.
 * It lines up the questions by the order of courses and lessons in the catalog, so the order of
 * the keys here has no effect, but the order of the rows within a lesson does. If these fifteen
 * were all it had and it asked five, a first attempt would take the first row of each lesson, and
 * a second attempt the second.
 */
import type { CourseQuizzes } from './question.ts'

/**
 * A lesson shows as many questions as its `answers` in the catalog has entries. A fourth row
 * without a fourth entry would never appear, and a fourth entry without a fourth row would make
 * `buildQuiz` fail, so both have to change together. With two wrong answers in a row, an entry can
 * be 0, 1 or 2. A 3 would still put the right answer last, at position 2, but no choice could then
 * count as right. New rows also shift the questions that an exam picks.
 */
export const findYourCustomer: CourseQuizzes = {
  'who-you-sell-to': [
    [
      'Which description helps you write?',
      'Parents with forty minutes while the children swim',
      'Everybody between 18 and 80 who likes to feel well and look good',
      'Active people with a modern way of life',
    ],
    [
      'Where do you find out who your best customers are?',
      'In your bookings: who comes back, and for what',
      'Among the followers of a bigger salon',
      'In a report on the whole trade',
    ],
    [
      'You write for one kind of customer. What happens to the others?',
      'They may still come, and many do',
      'They feel shut out, and go to somebody else',
      'You have to turn them away',
    ],
  ],
  'what-they-want': [
    [
      'Somebody books a haircut the day before a job interview. What do they want most?',
      'To feel sure of themselves',
      'Two centimetres less hair, exactly',
      'To try a new salon',
    ],
    [
      'How do you learn what your guests want, in their own words?',
      'Read what they ask you in messages and reviews',
      'Ask your staff to guess',
      'Look at what the café next door writes about itself',
    ],
    [
      'Three people asked this week whether the gym has showers. What is that?',
      'A post that you should write',
      'A sign that nobody reads your web site',
      'Three messages that you can close',
    ],
  ],
  'your-one-sentence': [
    [
      'Which sentence says best what you do?',
      'We cut curly hair that needs no blow-dry.',
      'We offer complete hair solutions for the whole family.',
      'Your hair, our passion, since 1987.',
    ],
    [
      'How do you test your sentence?',
      'Say it to a stranger, and ask what you sell',
      'Count its words: there should be twenty',
      'Ask your family whether it sounds nice',
    ],
    [
      'Where do you use it?',
      'Everywhere, in the same words',
      'Only in advertisements',
      'Nowhere twice, or it wears out',
    ],
  ],
  'proof-and-doubts': [
    [
      'Which proof convinces somebody who has never lifted a weight?',
      'Karin, 61, on her first months with you',
      'A photo of your strongest member lifting 200 kilos',
      'The price of your new machines',
    ],
    [
      'People fear that colouring will ruin their hair. What do you do with that doubt?',
      'Name it in a post, and show how you avoid it',
      'Never mention it, or more people will have it',
      'Give a discount to those who ask',
    ],
    [
      'A customer wrote you a kind message. May you post it?',
      'Yes, once they have said that you may',
      'Yes, since it was sent to your business',
      'Yes, if you change a few words',
    ],
  ],
  'your-voice': [
    [
      'How do you find the voice of your business?',
      'Write as you speak to a customer you like',
      'Write as your bank writes to you',
      'Write as whoever is popular this month',
    ],
    [
      'Three people write the posts of your café. How do they sound like one?',
      'They share a few rules and examples',
      'They each sign with their own name',
      'They only use sentences from posts that did well',
    ],
    [
      'A guest complains in a comment. How do you sound?',
      'As always, and a little calmer',
      'Formal, so that everybody takes you seriously',
      'Funny, so that others laugh with you',
    ],
  ],
}
