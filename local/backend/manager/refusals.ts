/*
 * Holds the messages for refused requests about routines and proposals, in each main language. The
 * caller picks one by key and supplies the value for a placeholder such as `{n}`.
 */
import type { MainLanguage } from '../../../shared/locales.ts'
import { SUSPENDED_TEXT } from '../../publishing/publisher.ts'

/**
 * `satisfies` demands an entry for each language but keeps the exact keys, so they stay checkable
 * by name.
 */
export const REFUSALS = {
  en: {
    cardGone: 'This proposal is gone. Ask for it again in the chat.',
    suspended: SUSPENDED_TEXT,
    routineGone: 'This routine has been deleted. Add a new one if you still need it.',
    noPrompt: 'Write what I should do each time.',
    longPrompt: 'That is too long for a routine. Say it in at most {n} characters.',
  },
  sv: {
    cardGone: 'Förslaget finns inte längre. Be om det igen i chatten.',
    suspended: 'Arbetsytan är avstängd, så inget kan publiceras just nu.',
    routineGone: 'Rutinen har tagits bort. Lägg till en ny om du fortfarande behöver den.',
    noPrompt: 'Skriv vad jag ska göra varje gång.',
    longPrompt: 'Det är för långt för en rutin. Säg det med högst {n} tecken.',
  },
} satisfies Record<MainLanguage, Record<string, string>>
