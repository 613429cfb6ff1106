/*
 * Keeps the questions for four lessons about writing posts: the first line, the brief for the AI,
 * the next step and the fit to a channel. It is data only, keyed by lesson slug, with three
 * questions to a lesson. The first answer after the text is the right one, and the tuple type
 * demands exactly two wrong answers after it, so a question with three or five strings does not
 * compile.
 */
import type { CourseQuizzes } from './question.ts'

/**
 * The keys are what a lesson's questions are looked up by, so a slug such as
 * "a-brief-claude-can-use" is an identifier and not wording to polish. "Nothing" is a real answer
 * here: it is right for the post that asks for four things at once, and wrong for the news that
 * goes to two networks. Numbers in a text return in its answers, as with the "three stretches"
 * that the first line promises, so edit them in both places.
 */
export const postsPeopleStopFor: CourseQuizzes = {
  'the-first-line': [
    [
      'Which first line makes somebody with coloured hair stop?',
      'Your colour fades in the shower, not in the sun.',
      'Hello everybody, and a warm welcome to our page!',
      'At our salon we care about quality.',
    ],
    [
      'What must the first line do?',
      'Make the right people want the second one',
      'Say everything, in case nobody reads on',
      'Name your business, so that it is remembered',
    ],
    [
      'Your first line promises "three stretches for a stiff neck". What must follow?',
      'The three stretches',
      'The story of how you came to love stretching',
      'A link to buy them',
    ],
  ],
  'a-brief-claude-can-use': [
    [
      'Which brief gives the best draft?',
      'Students: buns half price on Friday after three',
      'A nice post about our buns that everybody will love',
      'Make it fun, short, long enough and professional',
    ],
    [
      'The draft says "our award-winning barista". You have won nothing. What do you do?',
      'Take it out: you answer for every word',
      'Leave it in, since the AI must know',
      'Write "nearly award-winning"',
    ],
    [
      'Every draft is too cheerful for you. Where do you change that for good?',
      'In the brand voice, under how you sound',
      'In each draft, before it goes out',
      'In the settings of each channel',
    ],
  ],
  'one-clear-next-step': [
    [
      'Your post asks people to book, follow, comment and share. What do most of them do?',
      'Nothing',
      'All four, one after the other',
      'The first one, since it stands first',
    ],
    [
      'Which next step suits a post about a free appointment tomorrow at ten?',
      'Send us a message, and the time is yours',
      'Read more about our team and how we work',
      'Save this post for next year',
    ],
    [
      'Somebody who has never heard of your gym reads you. What can you ask of them?',
      'To come to a free class on Saturday',
      'To sign for twelve months today',
      'To tell their friends how good you are',
    ],
  ],
  'fit-each-channel': [
    [
      'The same news goes to Instagram and LinkedIn. What do you change?',
      'The words, to suit why people are there',
      'The facts, so that each gets something new',
      'Nothing, or people get confused',
    ],
    [
      'You want to post to Instagram, and have only a text. What is missing?',
      'A photo or a video',
      'At least ten hashtags',
      'A link in the text',
    ],
    [
      'A channel turns red while you write. What does that mean?',
      'The platform would refuse the post',
      'None of your followers there are online right now',
      'Somebody else is writing the same post',
    ],
  ],
}
