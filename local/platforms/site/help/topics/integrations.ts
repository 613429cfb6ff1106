/*
 * Provides the help on the AI of a workspace in English and Swedish: what is included, how to
 * switch to a key of one's own and how to switch back. It is one constant without logic, and
 * despite its exported name it covers no other kind of connection. All three sections lead to the
 * same settings page, and the two that change which AI is used carry the owner role.
 */
import type { HelpTopic } from '../helpTopic.ts'

/**
 * Switching takes two steps, and their order matters: connecting stores a key, but the workspace
 * moves to that provider after it is chosen and *Use this AI* is pressed, which is also when the
 * provider starts billing. Going back uses the same choice in reverse and keeps the key, so only
 * *Disconnect* removes it. Keep that distinction in both languages. One English answer stands in
 * double quotes because the label in it contains an apostrophe, which would end a single-quoted
 * string early.
 */
export const integrations: HelpTopic = {
  title: { en: 'The AI in Brindlemark', sv: 'AI i Brindlemark' },
  screens: ['settings'],
  sections: [
    {
      id: 'included',
      leadsTo: ['settings/ai'],
      en: {
        question: 'What does the AI do, and is it included?',
        answer:
          'It writes drafts, plans weeks, chats as your manager, and answers messages where you have asked for it. It is included, and there is nothing to connect. How much was used this month stands under *AI* in *Settings*.',
        keywords: 'ai claude budget included used month',
      },
      sv: {
        question: 'Vad gör AI, och ingår den?',
        answer:
          'Den skriver utkast, planerar veckor, chattar som din assistent och svarar på meddelanden där du har bett om det. Den ingår, och du behöver inte ansluta något. Hur mycket som har använts den här månaden står under *AI* i *Inställningar*.',
        keywords: 'ai claude budget ingår använt månad',
      },
    },
    {
      id: 'your-own-ai',
      leadsTo: ['settings/ai'],
      role: 'owner',
      en: {
        question: 'How do I use my own AI key?',
        answer:
          'Open *AI* in *Settings*, choose your provider and press *Connect*. Make a key on the page of the provider and paste it. Then choose it under *The AI for this workspace* and press *Use this AI*. From then on the provider bills you for what the AI writes.',
        keywords: 'own key api openai chatgpt gemini deepseek mistral anthropic provider bring account',
      },
      sv: {
        question: 'Hur använder jag min egen AI-nyckel?',
        answer:
          'Öppna *AI* i *Inställningar*, välj din leverantör och tryck på *Anslut*. Skapa en nyckel på leverantörens sida och klistra in den. Välj den sedan under *AI för den här arbetsytan* och tryck på *Använd den här*. Därefter får du räkningen för det AI skriver av leverantören.',
        keywords: 'egen nyckel api openai chatgpt gemini deepseek mistral anthropic leverantör konto',
      },
    },
    {
      id: 'go-back',
      leadsTo: ['settings/ai'],
      role: 'owner',
      en: {
        question: 'How do I go back to the built-in AI?',
        answer:
          "Choose *Brindlemark's built-in AI (Claude)* under *The AI for this workspace*, and press *Use this AI*. Your key stays, in case you want it again. *Disconnect* removes it.",
        keywords: 'back built-in remove key disconnect own ai stop error failed',
      },
      sv: {
        question: 'Hur går jag tillbaka till den inbyggda AI:n?',
        answer:
          'Välj *Brindlemarks inbyggda AI (Claude)* under *AI för den här arbetsytan* och tryck på *Använd den här*. Nyckeln finns kvar om du vill ha den igen. *Koppla från* tar bort den.',
        keywords: 'tillbaka inbyggd ta bort nyckel koppla från egen ai sluta fel',
      },
    },
  ],
}
