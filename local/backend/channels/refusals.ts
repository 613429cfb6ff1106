/*
 * Holds the messages, in English and Swedish, that explain why something about a connected account
 * was refused: connecting it, picking a board or saving its chat settings. Texts with {name} or
 * {n} are templates that have to be filled in before anyone sees them. `satisfies` demands an
 * entry for each main language and still keeps the exact keys, so a mistyped key is a type error
 * where the texts are used.
 */
import type { MainLanguage } from '../../../shared/locales.ts'

/**
 * Some messages are filled in two steps, and {n} means something different in each. `question`
 * with 2 gives "Question 2"; as the {name} of `tooLong` with 80, that gives "Question 2 is too
 * long: at most 80 characters fit." The inner text therefore needs its own number before it is
 * inserted.
 */
export const REFUSALS = {
  en: {
    gone: 'This account is no longer connected.',
    tooLate: 'Connecting took too long and stopped. Close this and press Connect again.',
    boardGone: 'This board is gone. Press Refresh boards and pick another one.',
    boardExists: 'You have a board called "{name}" already.',
    pinterestSignIn: 'Pinterest asks you to sign in again. Press Reconnect.',
    token_expired: 'Meta asks you to sign in again. Press Reconnect, then save once more.',
    no_permission:
      'Meta has not given Brindlemark the permission to change the chat settings of this account.',
    manyQuestions: 'At most {n} questions fit.',
    manyChoices: 'At most {n} choices fit into the menu of this account.',
    empty: '{name} is empty. Write it, or remove it.',
    tooLong: '{name} is too long: at most {n} characters fit.',
    noFlow: '{name} starts no auto-reply yet. Pick one, or remove it.',
    noLink: '{name} needs a complete link that begins with https://.',
    // These replace {name} in the texts above, as in "Question 2 is empty". Only in `boardExists`, {name} is the name
    // of a board.
    question: 'Question {n}',
    choice: 'Menu choice {n}',
    choiceLink: 'The link of Menu choice {n}',
    greeting: 'The greeting',
  },
  sv: {
    gone: 'Kontot är inte anslutet längre.',
    tooLate: 'Anslutningen tog för lång tid och avbröts. Stäng det här och tryck på Anslut igen.',
    boardGone: 'Anslagstavlan finns inte längre. Tryck på Uppdatera anslagstavlor och välj en annan.',
    boardExists: 'Du har redan en anslagstavla som heter ”{name}”.',
    pinterestSignIn: 'Pinterest vill att du loggar in igen. Tryck på Anslut igen.',
    token_expired: 'Meta vill att du loggar in igen. Tryck på Anslut igen och spara sedan en gång till.',
    no_permission: 'Meta har inte gett Brindlemark behörighet att ändra chattinställningarna för kontot.',
    manyQuestions: 'Högst {n} frågor får plats.',
    manyChoices: 'Högst {n} val får plats i menyn för det här kontot.',
    empty: '{name} saknar text. Skriv något, eller ta bort raden.',
    tooLong: '{name} får ha högst {n} tecken.',
    noFlow: '{name} startar inget autosvar än. Välj ett, eller ta bort raden.',
    noLink: '{name} behöver en fullständig länk som börjar med https://.',
    question: 'Fråga {n}',
    choice: 'Menyval {n}',
    choiceLink: 'Länken för menyval {n}',
    greeting: 'Hälsningen',
  },
} satisfies Record<MainLanguage, Record<string, string>>
