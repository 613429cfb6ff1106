/*
 * Holds the questions for five lessons on collecting email addresses, three to a lesson. Nothing
 * runs here: `buildQuiz` reads the rows and moves each right answer to its position, and the
 * lesson pages show the outcome. What gets stored for a learner is only the position of each
 * chosen option, never its text. The order of the rows and of the wrong answers therefore matters
 * to answers already stored, and not just to how the quiz looks.
 */
import type { CourseQuizzes } from './question.ts'

/**
 * Rewording a text in its place is harmless to stored answers, but swapping two wrong ones is not.
 * Say the right answer to the first question goes to position 1. The options are then the
 * disappearing followers, the platform that doesn't decide, and the emails that everybody reads. A
 * learner who chose the last one has a 2 stored. After a swap of the wrong answers, the page would
 * tick the disappearing followers for them.
 */
export const emailListFromSocial: CourseQuizzes = {
  'an-offer-worth-an-email': [
    [
      'Why collect email addresses, when you have two thousand followers?',
      'No platform decides who sees an email',
      'Followers disappear after a year',
      'Emails are read by everybody who gets them',
    ],
    [
      'What would make somebody give your gym their address?',
      'A plan for the first four weeks',
      'The promise of regular news from your team',
      'A chance to help you grow',
    ],
    [
      'How big should the gift be?',
      'Small enough to use today',
      'As long as a book, to show what you know',
      'As cheap as possible, since it is free',
    ],
  ],
  'where-to-ask': [
    [
      'Where do most people say yes to your emails?',
      'Where you have just helped them',
      'In the small print of your web site',
      'Under a photo of your dog',
    ],
    [
      'Somebody asks about prices in a message. When do you ask for their address?',
      'After you have answered the question',
      'Before you say anything about prices',
      'Never, messages are only for questions',
    ],
    [
      'A guest pays at the counter of your café. What can you do?',
      'Have a code by the till that leads to the sign-up',
      'Write down the name from their card',
      'Ask for the address before they get their coffee',
    ],
  ],
  'a-signup-people-trust': [
    [
      'Which sign-up do people trust?',
      'Free appointments, once a month. Leave when you like.',
      'Sign up now for exclusive news! You will not regret it!',
      'By going on you accept our partners.',
    ],
    [
      'Why ask people to confirm their address in an email?',
      'So that nobody else can sign them up',
      'So that they see the name of your business twice',
      'So that the list looks longer',
    ],
    [
      'How much do you ask for in the form?',
      'The address, and perhaps a first name',
      'Everything you might need one day',
      'Address, birthday, telephone and street',
    ],
  ],
  'the-welcome-email': [
    [
      'When should the welcome email arrive?',
      'Within minutes, with what you promised',
      'The week after, so that you do not push',
      'Together with the next newsletter',
    ],
    [
      'What stands first in it?',
      'The gift they signed up for',
      'The story of your business',
      'An offer that ends tonight',
    ],
    [
      'Which question at the end brings you answers?',
      'What annoys you most about your hair?',
      'Would you fill in our survey with twenty questions?',
      'Are you satisfied with this email?',
    ],
  ],
  'how-often-to-send': [
    [
      'How often should a small salon send emails?',
      'As often as it has something useful',
      'Every day, or people forget that it is there',
      'Only when business is bad',
    ],
    [
      'Ten people leave your list after an email. Five hundred stay. What do you do?',
      'Let them go, and write the next one',
      'Write to the ten and ask why',
      'Put them back on the list',
    ],
    [
      'Somebody left your list, and books a haircut. May you send them offers again?',
      'Only if they say yes to it themselves',
      'Yes, since they are a customer again',
      'Yes, but only once a month',
    ],
  ],
}
