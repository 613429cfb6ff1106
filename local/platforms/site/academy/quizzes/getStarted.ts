/*
 * Holds the quiz questions for five lessons of a course, from connecting channels to working with
 * the manager, as plain data without logic. The slug of a lesson is the key, and its value is a
 * list of three questions. A question is a tuple of four strings in which position alone carries
 * the meaning: the text, the right answer, then two wrong ones. The `CourseQuizzes` annotation
 * lets the compiler check that shape, but it cannot tell a right answer from a wrong one, nor a
 * real slug from a misspelt one.
 */
import type { CourseQuizzes } from './question.ts'

/**
 * Keep the right answer in second place when you edit. For "How many posts should your first week
 * have?" that is "As many as you can keep up next week too"; swapping it with the line below still
 * compiles, but marks the wrong answer as right. Some questions quote labels, such as "Reconnect
 * needed" and "Plan next week". The label test of the help reads help topics and screen names, not
 * these strings, so a label that is renamed on a screen has to be changed here by hand.
 */
export const getStarted: CourseQuizzes = {
  'connect-your-accounts': [
    [
      'Your gym has an Instagram account without a Facebook Page. What do you do?',
      'Connect it with "Instagram only"',
      'Create a Facebook Page first',
      'Wait until Instagram approves you',
    ],
    [
      'Facebook shows boxes for what Brindlemark may do. You mostly want to post. Which do you tick?',
      'All of them',
      'Only the one for posting',
      'None, you can tick them later',
    ],
    [
      'A channel says "Reconnect needed". What happens to its scheduled posts?',
      'They do not go out until you reconnect it',
      'They go out, but nobody sees them',
      'They move to your other channels',
    ],
  ],
  'teach-it-your-voice': [
    [
      'Which line teaches the AI most about how your café sounds?',
      'Like a neighbour who bakes: warm, short, a little dry',
      'Professional, inspiring, and always with a focus on quality',
      'We love coffee, and we love our guests even more',
    ],
    [
      'You paste example posts. Which ones help?',
      'Two or three of your own that sound just right',
      'The most liked posts of the biggest coffee chain in the country',
      'Every post of the last year',
    ],
    [
      'Your salon never gives discounts in per cent. Where do you say so?',
      'Under "Never" in the brand voice, once',
      'In every brief, to be safe',
      'Nowhere, it is quicker to take it out of each draft',
    ],
  ],
  'your-first-post': [
    [
      'Two appointments for highlights are free on Thursday. Which post fills them?',
      'Two appointments left for highlights on Thursday. Write to us and one is yours.',
      'Did you know that the right highlights can change your whole look and your mood?',
      'We are a salon with a passion for colour. Welcome!',
    ],
    [
      'The text suits Facebook, but it is too long for X. What do you do?',
      'Give X a text of its own in the same post',
      'Shorten the text for all of your channels',
      'Leave X out from now on',
    ],
    [
      'You are not sure of a price in your post, and a client waits in the chair. What is wise?',
      'Save it as a draft for later',
      'Publish it now, and correct the price tonight',
      'Schedule it for tomorrow and hope',
    ],
  ],
  'plan-your-first-week': [
    [
      'How many posts should your first week have?',
      'As many as you can keep up next week too',
      'At least one a day on every channel that you have',
      'As many as your nearest competitor has',
    ],
    [
      'You press "Plan next week". What happens to the posts that it proposes?',
      'You approve, change or skip each one',
      'They go out as they are, at the best times',
      'They replace what is in the calendar',
    ],
    [
      'On Wednesday you close early, but a post says "open until eight". What is the quickest way out?',
      'Open it from the calendar and change the text',
      'Delete the whole week and plan again',
      'Answer everybody who comes in vain',
    ],
  ],
  'meet-ruvo': [
    [
      'You ask your manager to publish a draft. What happens?',
      'It shows a card, and waits until you approve',
      'It publishes at once, since you asked',
      'It sends the draft to your email address',
    ],
    [
      'Which request gets you the most useful draft?',
      'Yoga for beginners on Tuesday at seven',
      'Write something good that people will like and share',
      'Write a post about health that goes viral this week',
    ],
    [
      'It remembers that you are closed in July. This year you are open. What do you do?',
      'Change the line in what it remembers',
      'Nothing, it sees that you are open by itself',
      'Start a new workspace',
    ],
  ],
}
