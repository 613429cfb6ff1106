/*
 * Supplies the questions for five lessons about winning customers on Instagram: the profile, reels
 * and stories, captions, replies and local partners. It is a constant table that does nothing when
 * it is loaded. A reader takes the list under a lesson's slug, three questions long here, and
 * finds the right answer directly after the question's text. A slug without an entry gives
 * undefined, since the keys are ordinary strings to the compiler.
 */
import type { CourseQuizzes } from './question.ts'

/**
 * Question and right answer depend on each other's details, so change them together. In
 * "reply-fast" a message is two days old, which is 48 hours and thus past the 24 that the right
 * answer names; with a message from this morning, that answer would be false. In the same way, a
 * chair that is free "in an hour" is what makes a story right and next week's post wrong. The two
 * wrong answers must stay clearly wrong after an edit, because the tuple has room for one right
 * answer only.
 */
export const instagramCustomers: CourseQuizzes = {
  'a-profile-that-converts': [
    [
      'Somebody opens your profile for the first time. What must they see at once?',
      'What you do, where, and how to book',
      'Your opening hours for the whole year',
      'A quote that means a lot to you',
    ],
    [
      'Which link belongs in the bio of a salon?',
      'The page for booking',
      'The front page of your web site',
      'Your favourite shampoo brand',
    ],
    [
      'Which name is found by those who search for a gym in Umeå?',
      'Form & Kraft, gym in Umeå',
      'F&K',
      'formkraft_official_2027',
    ],
  ],
  'reels-and-stories': [
    [
      'What are reels best at?',
      'Reaching people who do not know you yet',
      'Telling regulars that you close at four',
      'Showing your price list',
    ],
    [
      'One chair is free in an hour. Where do you say so?',
      'In a story',
      'In a reel with music',
      "In next week's post",
    ],
    [
      'Your reel shows a new haircut. What comes in the first two seconds?',
      'The finished cut, or the moment it changes',
      'Your logo, turning slowly',
      'You, saying who you are',
    ],
  ],
  'captions-with-one-next-step': [
    [
      'Which caption has one next step?',
      'The new class starts on Monday. Write YOGA for a place.',
      'New class! Book, share, follow, and read more in our bio.',
      'The new class starts on Monday. We look forward to it.',
    ],
    [
      'Why is "link in bio" sometimes a weak next step?',
      'It takes people several taps, and many give up',
      'Instagram hides posts that have these words',
      'Nobody knows what a bio is',
    ],
    [
      'Only the beginning of a caption shows. What do you put there?',
      'What is in it for the reader',
      'The hashtags, so that they count',
      'The names of everybody in the photo',
    ],
  ],
  'reply-fast': [
    [
      'Somebody asks on Instagram whether you are free today. How soon do you answer?',
      'Within the hour, if you can',
      'Tonight, all messages together',
      'On Monday, when the office is open',
    ],
    [
      'You cut hair all day. How do people still get an answer?',
      'A default reply says when you will answer',
      'You leave your client for a moment at every message',
      'You switch messages off during the day',
    ],
    [
      'A message came in two days ago. Why can you not answer it now?',
      'Instagram closes the window after 24 hours',
      'The person has blocked you',
      'Brindlemark deletes old messages',
    ],
  ],
  'collabs-and-local-reach': [
    [
      'Which partner brings a café the most new guests?',
      'The yoga studio around the corner',
      'A famous cook in another country',
      'Another café across the street',
    ],
    [
      'You make a post together with a florist. What makes it work?',
      'Both show it, and both gain something',
      'You write it, and tell them afterwards',
      'It names as many products as possible',
    ],
    [
      'How do people nearby find your posts?',
      'You name the place, in words and as a location',
      'You use the ten biggest hashtags in the world',
      'You follow everybody who lives in town',
    ],
  ],
}
