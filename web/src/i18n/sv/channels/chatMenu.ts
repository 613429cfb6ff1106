/*
 * Swedish text for a channel's chat settings: the greeting, the start button, first questions, the
 * menu, the default reply and links that open a chat. Most of these lead to an automatic reply,
 * which is why there are also texts for having none yet and for creating one. Further messages
 * tell what Meta currently holds, when it was last saved, and what happens while its approval is
 * pending.
 */
import type { chatMenu as chatMenuEn } from '../../en/channels/chatMenu.ts'

/**
 * Limits appear in two ways: channels.profile.max takes its number through {n}, while the 160
 * characters for the greeting and the four first questions are written into their sentences, so
 * changing either limit means editing the text too. channels.profile.metaHas with 3 starters and 2
 * items reads '3 under Första frågorna, 2 i menyn', and the quoted heading has to stay equal to
 * channels.profile.starters. The getStartedHint must keep its warning that without the button
 * neither automatic replies nor the chat links start for new people on Messenger.
 */
export const chatMenu: Record<keyof typeof chatMenuEn, string> = {
  'channels.profile.addItem': 'Lägg till val',
  'channels.profile.addStarter': 'Lägg till fråga',
  'channels.profile.baseLink': 'Länk till chatten',
  'channels.profile.createDefault': 'Skapa ett standardsvar',
  'channels.profile.createFlow': 'Skapa ett autosvar',
  'channels.profile.defaultReply': 'Standardsvar',
  'channels.profile.defaultReplyHint':
    'Skickas en gång per person och dag, när inget annat autosvar passar. Du kan begränsa det till vissa tider, till exempel natten.',
  'channels.profile.flow': 'Besvaras av',
  'channels.profile.getStarted': 'Knappen Kom igång',
  'channels.profile.getStartedHint':
    'Nya personer på Messenger trycker på den först. Utan den startar inga autosvar för dem, och inte heller länkarna här nedanför.',
  'channels.profile.greeting': 'Hälsning',
  'channels.profile.greetingHint': 'Står ovanför knappen Kom igång. Högst 160 tecken.',
  'channels.profile.growth': 'Länkar som öppnar en chatt',
  'channels.profile.growthHint':
    'Varje länk öppnar en chatt med det här kontot och startar ett autosvar. Lägg den i din profil, på en flyer eller på en skärm som QR-kod.',
  'channels.profile.itemType': 'Vad som händer',
  'channels.profile.max': 'Högst {n}.',
  'channels.profile.menu': 'Chattmeny',
  'channels.profile.menuFlow': 'Starta ett autosvar',
  'channels.profile.menuHint':
    'Finns alltid till hands i chatten. Varje val startar ett autosvar eller öppnar en länk.',
  'channels.profile.menuTitle': 'Val',
  'channels.profile.menuUrl': 'Öppna en länk',
  'channels.profile.metaGetStarted': 'Kom igång är på.',
  'channels.profile.metaHas': 'I chatten just nu: {starters} under Första frågorna, {items} i menyn.',
  'channels.profile.neverSynced': 'Inte sparat hos Meta än',
  'channels.profile.newRefFlow': 'Ny länk',
  'channels.profile.noFlows': 'Du har inget autosvar att starta än.',
  'channels.profile.noPermission':
    'Meta har inte godkänt Brindlemark för det här än. Det börjar fungera här så snart Meta gör det.',
  'channels.profile.noRefFlows': 'Inga länkar än.',
  'channels.profile.pickFlow': 'Välj ett autosvar',
  'channels.profile.question': 'Fråga',
  'channels.profile.readFailed': 'Det gick inte att läsa vad som visas nu: {message}',
  'channels.profile.reconnectHint':
    'När Meta har godkänt det ansluter du kontot igen, så att det får den nya behörigheten.',
  'channels.profile.remove': 'Ta bort',
  'channels.profile.save': 'Spara hos Meta',
  'channels.profile.saved': 'Sparat hos Meta',
  'channels.profile.starters': 'Första frågorna',
  'channels.profile.startersHint':
    'Den som öppnar en chatt med dig för första gången kan trycka på en av dem. Länkar på Instagram behöver minst en. Högst fyra.',
  'channels.profile.synced': 'Sparat hos Meta {time}',
  'channels.profile.title': 'Chattinställningar',
}
