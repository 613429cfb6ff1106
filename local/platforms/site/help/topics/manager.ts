/*
 * Provides the help texts on the built-in assistant, from what it can be asked to what it
 * remembers. The thread through the answers is that it reads and drafts freely while anything that
 * should go out waits for an editor's approval, and the section on routines relies on that rule
 * without repeating it. The texts only describe this behaviour and enforce nothing, so they have
 * to be changed together with it. The object is constant and holds both languages side by side.
 */
import type { HelpTopic } from '../helpTopic.ts'

/**
 * It covers two screens, 'manager' and 'ideas', but each section leads to 'manager', the one on
 * ideas included. Routines and ideas carry the role 'editor'; the section on memory has none,
 * which fits its answer that everybody in the workspace can read the page and editors can change
 * it. The two titles are different words, so the Swedish texts say assistent throughout and should
 * not be brought into line with the English name. Quotes inside the answers follow the language:
 * straight ones in English, and the same curved mark on both sides in Swedish. Either can stand
 * unescaped, because the strings are single-quoted.
 */
export const manager: HelpTopic = {
  title: { en: 'Manager', sv: 'Assistent' },
  screens: ['manager', 'ideas'],
  sections: [
    {
      id: 'what-it-does',
      leadsTo: ['manager'],
      en: {
        question: 'What can the manager do for me?',
        answer:
          'Ask it in your own words. It says what is planned, writes drafts, plans a week, and finds what has gone wrong. Try "What should I post this week?"',
        keywords: 'manager agent ruvo assistant ai chat read messages inbox calendar',
      },
      sv: {
        question: 'Vad kan assistenten göra för mig?',
        answer:
          'Fråga med dina egna ord. Den säger vad som är planerat, skriver utkast, planerar en vecka och hittar det som har gått fel. Prova ”Vad ska jag lägga upp i veckan?”',
        keywords: 'assistent agent ruvo ai chatt läsa meddelanden inkorg kalender',
      },
    },
    {
      id: 'asks-first',
      leadsTo: ['manager'],
      en: {
        question: 'Does the manager publish anything by itself?',
        answer:
          'No. It reads and writes drafts. What should go out waits as a card until an editor presses *Approve*. That also holds for its routines, and nobody can switch it off.',
        keywords: 'publish by itself alone automatically without asking approve send permission trust',
      },
      sv: {
        question: 'Publicerar assistenten något på egen hand?',
        answer:
          'Nej. Den läser och skriver utkast. Det som ska ut väntar som ett kort tills en redaktör trycker på *Godkänn*. Det gäller också dess rutiner, och ingen kan stänga av det.',
        keywords:
          'publicera av sig själv själv automatiskt utan att fråga godkänna skicka tillstånd säkert egen hand',
      },
    },
    {
      id: 'routines',
      leadsTo: ['manager'],
      role: 'editor',
      en: {
        question: 'How do I make it do something every week?',
        answer:
          'Open *Routines* and press *Add a routine*. Write what it should do, in the words that you would use in the chat, and choose how often. Each answer comes as a new chat, and by email if you like.',
        keywords: 'routine repeat every week every day monday schedule recurring regularly',
      },
      sv: {
        question: 'Hur får jag den att göra något varje vecka?',
        answer:
          'Öppna *Rutiner* och tryck på *Lägg till en rutin*. Skriv vad den ska göra, så som du skulle säga det i chatten, och välj hur ofta. Varje svar kommer som en ny chatt, och med mejl om du vill.',
        keywords: 'rutin upprepa varje vecka varje dag måndag schema återkommande regelbundet',
      },
    },
    {
      id: 'ideas',
      leadsTo: ['manager'],
      role: 'editor',
      en: {
        question: 'Where do I write down ideas for later?',
        answer:
          'Under *Ideas*: write a line and press *Save idea*. When its time has come, *Make a post* turns it into a draft.',
        keywords: 'idea notes notepad remember later inspiration',
      },
      sv: {
        question: 'Var skriver jag upp idéer till senare?',
        answer:
          'Under *Idéer*: skriv en rad och tryck på *Spara idé*. När det är dags gör *Gör ett inlägg* den till ett utkast.',
        keywords: 'idé anteckningar anteckna minnas senare inspiration',
      },
    },
    {
      id: 'memory',
      leadsTo: ['manager'],
      en: {
        question: 'What does it remember about my business?',
        answer:
          'Only what stands on its own page of things that it remembers, where everybody in the workspace can read and editors can change every line. Its name, its face and what it should always keep in mind you set on the page beside it.',
        keywords: 'memory remember forget private data name face personality know notes',
      },
      sv: {
        question: 'Vad minns den om mitt företag?',
        answer:
          'Bara det som står på sidan med vad den minns. Där kan alla i arbetsytan läsa, och redaktörer ändra, varje rad. Namnet, ansiktet och det den alltid ska tänka på väljer du på sidan bredvid.',
        keywords: 'minne minnas komma ihåg glömma privat data namn ansikte personlighet vet',
      },
    },
  ],
}
