/*
 * Carries the Swedish text for connecting social accounts, choosing which belong to a workspace,
 * and explaining why one has stopped working. A workspace can take over an account connected
 * elsewhere, so there are texts for both sides: the move warnings for the one gaining it and
 * channels.err.moved for the one that lost it. The channels bundle passes this constant on by name
 * through its star export, so renaming it changes what importers of that bundle see. The English
 * table is imported for its type and decides which keys must be present.
 */
import type { channels as channelsEn } from '../../en/channels/channels.ts'

/**
 * Keys run alphabetically, so texts that depend on each other can sit far apart. Many errors tell
 * the reader to press 'Anslut igen', the label in channels.reconnect, and pinterest.noBoards
 * quotes the newBoard and refreshBoards labels; reword them together. channels.expiringSoon says
 * 'that date' without giving one, so it needs a date shown near it, as reconnectBy does. The two
 * YouTube errors are not interchangeable: youtubeRevoked also says the saved channel data was
 * deleted. In ownProfile the genitive s is attached to the placeholder, so 'Studio' becomes
 * 'Studios'.
 */
export const channels: Record<keyof typeof channelsEn, string> = {
  'channels.alreadyConnected': 'redan ansluten',
  'channels.chatMenu': 'Chattmeny',
  'channels.connect': 'Anslut',
  'channels.connectedElsewhere': 'Ansluten i en annan arbetsyta. Kryssar du i den flyttas den hit.',
  'channels.count': 'Anslutna: {n}',
  'channels.disconnect': 'Koppla från',
  'channels.disconnectConfirm':
    'Koppla från {name}? Schemalagda inlägg till kanalen misslyckas tills den är ansluten igen.',
  'channels.emptyText': 'Anslut Instagram, Facebook, Threads eller LinkedIn så kan du börja schemalägga.',
  'channels.emptyTextYoutube':
    'Anslut Instagram, Facebook, Threads, LinkedIn eller YouTube så kan du börja schemalägga.',
  'channels.emptyTitle': 'Inga konton anslutna än',
  'channels.err.moved':
    'Kontot anslöts i en annan arbetsyta och flyttade dit. Anslut det här igen om du vill ha tillbaka det.',
  'channels.err.pagePermission':
    'Brindlemark fick inte full åtkomst till sidan. Tryck på Anslut igen och godkänn alla dina sidor i Facebooks ruta.',
  'channels.err.pinterestAccess':
    'Pinterest släpper inte in oss på kontot längre. Tryck på Anslut igen och logga in på nytt.',
  'channels.err.revoked':
    'Åtkomsten togs bort hos Facebook, till exempel efter ett lösenordsbyte. Tryck på Anslut igen.',
  'channels.err.tiktokAccess':
    'TikTok släpper inte in oss på kontot längre. Tryck på Anslut igen och logga in på nytt.',
  'channels.err.tiktokPermission':
    'Brindlemark fick inte lov av TikTok att publicera på kontot. Tryck på Anslut igen och tillåt allt.',
  'channels.err.tokenExpired':
    'Facebook släpper inte in oss på kontot längre. Tryck på Anslut igen och logga in på nytt.',
  'channels.err.xAccess':
    'X släpper inte in oss på kontot längre. Tryck på Anslut igen och logga in på nytt.',
  'channels.err.youtubeAccessRemoved':
    'Åtkomsten togs bort i ditt Google-konto. Tryck på Anslut igen för att publicera på kanalen.',
  'channels.err.youtubeRevoked':
    'Åtkomsten togs bort i ditt Google-konto, så Brindlemark raderade det vi hade sparat om kanalen. Tryck på Anslut igen för att publicera på den.',
  'channels.expiringSoon':
    'Tryck på Anslut igen senast det datumet. Annars stannar inläggen till kontot tills du gör det.',
  'channels.iglogin': 'Bara Instagram',
  'channels.igloginHint':
    'För ett Instagram-konto utan Facebook-sida. Du loggar in hos Instagram, och Brindlemark får just det kontot.',
  'channels.inboxOff':
    'Meddelanden och kommentarer från kontot når inte Brindlemark, så det är tyst i inkorgen och autosvaren vilar. Tryck på Anslut igen så löser det sig.',
  'channels.linkedin': 'LinkedIn-profil',
  'channels.linkedinHint':
    'Inläggen hamnar på din egen LinkedIn-profil. LinkedIn vill att du loggar in på nytt var 60:e dag; datumet står under kontot. Företagssidor kommer senare.',
  'channels.meta': 'Instagram + Facebook',
  'channels.metaAllPagesHint':
    'Välj ”alla nuvarande och framtida sidor” i Facebooks ruta (eller kryssa i varje sida och Instagram-konto som du sköter). Facebook ersätter ditt förra val varje gång, så om du väljer en enda sida kopplas de andra från i dina andra arbetsytor. I nästa steg väljer du vilka konton som hör till den här arbetsytan.',
  'channels.moveConfirm':
    '{names} är anslutet i en annan arbetsyta. Det flyttas hit, och den andra arbetsytan kan inte publicera eller chatta med det längre. Autosvar, chattmeny, konversationer och kontakter stannar i den andra arbetsytan.',
  'channels.moveLabel': 'Flytta hit',
  'channels.moveTitle': 'Flytta till den här arbetsytan?',
  'channels.notConnected': 'Inte ansluten',
  'channels.ownProfile':
    'Det här är {name}s personliga profil, så bara {name} kan förnya den. Om någon annan trycker på Anslut igen och loggar in, läggs deras egen profil till som en ny kanal och den här går ändå ut.',
  'channels.phase': 'Byggs i fas {n}',
  'channels.pickConfirm': 'Lägg till valda ({n})',
  'channels.pickText':
    'Bara de konton du kryssar i läggs till i {ws}. Avmarkera det som hör till ett annat varumärke.',
  'channels.pinterest.boardName': 'Anslagstavlans namn',
  'channels.pinterest.boardNamePlaceholder': 'Sommarrecept',
  'channels.pinterest.createBoard': 'Skapa anslagstavla',
  'channels.pinterest.defaultBoard': 'Förvald anslagstavla',
  'channels.pinterest.needsReconnect': 'Anslut Pinterest igen så att Brindlemark får skapa anslagstavlor.',
  'channels.pinterest.newBoard': 'Ny anslagstavla',
  'channels.pinterest.newBoardHint':
    'Brindlemark skapar en offentlig anslagstavla på ditt Pinterest-konto. Alla på Pinterest kan se den.',
  'channels.pinterest.noBoards':
    'Kontot har inga anslagstavlor än, så inget kan fästas. Tryck på Ny anslagstavla, eller skapa en hos Pinterest och tryck på Uppdatera anslagstavlor.',
  'channels.pinterest.pickBoard': 'Välj en anslagstavla',
  'channels.pinterest.refreshBoards': 'Uppdatera anslagstavlor',
  'channels.pinterestHint':
    'Pinnar hamnar på en anslagstavla på det Pinterest-konto du loggar in med. Välj anslagstavla i varje inlägg, eller låt bli, så hamnar pinnen på den förvalda som du väljer här.',
  'channels.publishOff':
    'Brindlemark kan inte publicera här, för rutan för publicering var inte ikryssad när kontot anslöts. Tryck på Anslut igen och låt alla rutor vara ikryssade.',
  'channels.reconnect': 'Anslut igen',
  'channels.reconnectBy': 'Anslut igen senast {date}',
  'channels.status.active': 'Aktiv',
  'channels.status.error': 'Fel',
  'channels.status.expired': 'Behöver anslutas igen',
  'channels.status.moved': 'Flyttad',
  'channels.status.revoked': 'Åtkomst borttagen',
  'channels.subtitle': 'Anslut de konton som Brindlemark ska publicera på.',
  'channels.testing': 'Testas',
  'channels.testingHint': 'Öppet bara för dem som testar. Andra arbetsytor ser att det är på väg.',
  'channels.tiktokHint':
    'Videor hamnar på det TikTok-konto du loggar in med. Vem som får se dem väljer du i varje inlägg. TikTok har inte granskat Brindlemark klart än, så tills dess måste kontot vara privat, och varje video får bara ses av dig.',
  'channels.title': 'Kanaler',
  'channels.tokenRanOut':
    'Anslutningen har gått ut. Tryck på Anslut igen för att publicera här, och sedan på Försök igen vid inlägg som inte gick ut.',
  'channels.youtubeHint':
    'Videor hamnar på den YouTube-kanal du väljer när du loggar in hos Google. Varje inlägg behöver en video, och första raden blir titeln. Google har inte granskat Brindlemark klart än, så det varnar när du ansluter, och alla videor är privata tills det är klart.',
}
