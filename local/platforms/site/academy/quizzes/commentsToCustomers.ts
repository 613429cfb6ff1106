/*
 * Supplies the texts of five quizzes, three questions to a lesson, as plain data without logic.
 * `buildQuiz` finds this object in its table by the slug of the course, and then picks a quiz by
 * the slug of the lesson. Each question is a row of four strings: the question, the right answer
 * and two wrong ones. Where the right answer is shown is not decided here but by the `answers` of
 * the lesson in the catalog, so the rows and that list have to fit together.
 */
import type { CourseQuizzes } from './question.ts'

/**
 * The keys must equal the lesson slugs of the catalog: for a slug without an entry, `buildQuiz`
 * falls back to an empty list and then fails on the first of the lesson's `answers`. The right
 * answer has to stay in second place in its row, or a wrong one counts as right. For example, if
 * `answers` begins with 2, the first question here offers the three likes, then the long look, and
 * last the comment with the chosen word, and option 2 is the right one.
 */
export const commentsToCustomers: CourseQuizzes = {
  'how-comment-to-dm-works': [
    [
      'What starts an auto-reply under your post?',
      'Somebody comments the word that you chose',
      'Somebody likes the post three times',
      'Somebody looks at the post for long',
    ],
    [
      'Why send the price list as a message, when you could write it under the post?',
      'It opens a conversation in which people ask and book',
      'Instagram does not allow prices in comments',
      'Messages reach more people than comments',
    ],
    [
      'You answer somebody yourself in the inbox. What does the auto-reply do?',
      'It waits, so that two voices never speak at once',
      'It repeats what you wrote, to be on the safe side',
      'It takes over as soon as you pause',
    ],
  ],
  'pick-the-offer-and-the-keyword': [
    [
      'What is the best thing for a hair salon to offer for a comment?',
      'One page on how to make colour last',
      'The history of the salon, with photos from 1987 until today',
      'A link to the front page of your web site',
    ],
    ['Which word should people comment?', 'COLOUR', 'BALAYAGE-GUIDE-2027', 'YES-PLEASE-SEND-IT'],
    [
      'Your gym has three offers. How many words do you ask for in one post?',
      'One, for one of the offers',
      'Three, so that everybody finds theirs',
      'None, people write what they want',
    ],
  ],
  'build-the-automation': [
    [
      'Why begin with "Would you like our guide?" and a button, before the link?',
      'Once they have tapped it, you may write more to them',
      'Messages that begin with a link cost you extra',
      'It makes the conversation look longer',
    ],
    [
      'You also answer under the post. What should that answer say?',
      'That the message may lie among their message requests',
      'The whole guide, so that nobody needs the message',
      'That they must follow you to be answered',
    ],
    [
      'The auto-reply is ready. What do you do before you tell your followers?',
      'Comment the word from another account and read what comes',
      'Wait a week, so that it can warm up',
      'Switch it off until the first comment has arrived',
    ],
  ],
  'write-the-post-that-asks': [
    [
      'Where in the post do you tell people which word to write?',
      'On a line of its own, where nobody misses it',
      'In the middle of the longest paragraph',
      'Among the hashtags at the end',
    ],
    [
      'Which line gets the most comments from people who might buy?',
      'Write BREAD, and we send you our sourdough recipe.',
      'Comment anything at all, and tag five friends!',
      'More about our bread on our web site.',
    ],
    [
      'The auto-reply answers "guide". Your post says: write "tips". What happens to those who comment?',
      'They get nothing, since the words differ',
      'They get the guide, since it means the same',
      'They get both words back as a question',
    ],
  ],
  'follow-up-and-measure': [
    [
      'A hundred people got your message, and eight opened the link. What do you change first?',
      'The message, so that it says what they get',
      'The prices, since they must be what puts people off',
      'The word, since it was commented too often',
    ],
    [
      'Somebody got the link yesterday and has not opened it. What is polite?',
      'One short reminder',
      'A reminder every hour until they do',
      'A comment under one of their photos',
    ],
    [
      'Which number says best whether the auto-reply pays?',
      'Bookings after it',
      'Likes on the post',
      'Comments with the word',
    ],
  ],
}
