/*
 * Holds the French text for the tabs around a landing page: its look, settings, QR code and
 * statistics. Style, font and corner names are display labels attached to fixed key endings, so a
 * label can be reworded freely while its key has to stay. The hints state rules and side effects
 * users depend on, such as the old address ceasing to work after a change. The statistics texts
 * also explain their limits: no cookies or IP addresses are recorded, and some browsers do not
 * report clicks, so the real number may be higher.
 */
import type { pageTabs as pageTabsEn } from '../../en/pages/pageTabs.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Corner names are masculine plural to agree with "Coins", and most font names are feminine to
 * agree with "Police", while the "Serif" names follow that word instead. By the address messages,
 * "offre-ete" is acceptable, "offre--ete" breaks the rule on consecutive hyphens, and "offre-été"
 * breaks the one on accents. The 40-character limit and the 30-day period are typed into the text
 * and do not adapt by themselves. salesCount and chart have .one forms: 1 gives "1 achat par un
 * lien", 5 gives "5 achats par des liens". The printed and failed QR texts repeat wording used in
 * newPages, so reword both together.
 */
export const pageTabs: LanguagePackTexts<typeof pageTabsEn> = {
  'pages.look.hex': 'Code couleur : {name}',
  'pages.look.reset': 'Rétablir',
  'pages.look.resetName': 'Rétablir : {name}',
  'pages.look.auto': 'Automatique',
  'pages.look.style': 'Style',
  'pages.look.styleHint':
    'Un nouveau style change les couleurs, les polices et les coins. Vos blocs restent.',
  'pages.look.useBrand': 'Utiliser mes couleurs',
  'pages.look.colors': 'Couleurs',
  'pages.look.bg': 'Arrière-plan',
  'pages.look.text': 'Texte',
  'pages.look.accent': 'Boutons',
  'pages.look.lowContrast':
    'Le texte est difficile à lire sur cet arrière-plan. Choisissez des couleurs plus contrastées.',
  'pages.look.onAccentContrast':
    'Le texte du bouton est difficile à lire sur la couleur du bouton. Choisissez des couleurs plus contrastées.',
  'pages.look.more': 'Plus de couleurs',
  'pages.look.box': 'Encadrés',
  'pages.look.boxHint':
    'Derrière le formulaire d’inscription, les cartes et les liens. Leur texte s’adapte pour rester lisible.',
  'pages.look.onAccent': 'Texte du bouton',
  'pages.look.link': 'Liens',
  'pages.look.linkHint': 'Les liens mis en avant, et un lien quand la souris passe dessus.',
  'pages.look.display': 'Police des titres',
  'pages.look.body': 'Police du texte',
  'pages.look.corners': 'Coins',
  'pages.look.fontsNote':
    'Les polices viennent du téléphone ou de l’ordinateur du visiteur : la page se charge donc vite et ne révèle la visite à personne. Elles changent un peu d’un appareil à l’autre.',
  'pages.look.minimal': 'Minimal',
  'pages.look.photo': 'Grande photo',
  'pages.look.studio': 'Studio',
  'pages.look.editorial': 'Magazine',
  'pages.look.launch': 'Lancement',
  'pages.look.calm': 'Calme',
  'pages.look.sport': 'Sport',
  'pages.look.menu': 'Café',
  'pages.look.letter': 'Lettre',
  'pages.look.night': 'Nuit',

  'pages.font.system': 'Moderne',
  'pages.font.grotesk': 'Suisse',
  'pages.font.geometric': 'Géométrique',
  'pages.font.humanist': 'Chaleureuse',
  'pages.font.classical': 'Calme',
  'pages.font.condensed': 'Étroite',
  'pages.font.didone': 'Serif mode',
  'pages.font.oldstyle': 'Serif livre',
  'pages.font.transitional': 'Serif classique',
  'pages.font.slab': 'Serif épais',
  'pages.font.rounded': 'Arrondie',
  'pages.font.mono': 'Machine à écrire',

  'pages.radius.square': 'Droits',
  'pages.radius.soft': 'Doux',
  'pages.radius.round': 'Ronds',
  'pages.radius.pill': 'Très ronds',

  'pages.slug.problem.length': 'Utilisez 1 à 40 caractères.',
  'pages.slug.problem.chars':
    'Utilisez des lettres minuscules sans accent, des chiffres et des tirets, jamais deux à la suite.',
  'pages.slug.problem.reserved':
    'Cette adresse n’est pas disponible. Choisissez des mots qui disent de quoi parle la page.',

  'pages.settings.name': 'Nom de la page',
  'pages.settings.nameHint': 'Visible seulement par vous, dans la liste des pages.',
  'pages.settings.address': 'Adresse',
  'pages.settings.saveAddress': 'Enregistrer l’adresse',
  'pages.settings.noHandle': 'Choisissez d’abord votre adresse sur l’écran Pages d’atterrissage.',
  'pages.settings.addressMoves':
    'La page passe tout de suite à la nouvelle adresse. L’ancienne cesse de fonctionner.',
  'pages.settings.copy': 'Copier le lien',
  'pages.settings.copied': 'Copié',
  'pages.settings.lang': 'Langue de la page',
  'pages.settings.langHint': 'Pour les mots que Brindlemark ajoute, comme E-mail et Signaler cette page.',
  'pages.settings.seo': 'Dans Google et lors d’un partage',
  'pages.settings.seoHint':
    'Facultatif. Sinon, la page utilise son titre, son premier texte et sa première photo.',
  'pages.settings.seoTitle': 'Titre',
  'pages.settings.seoDescription': 'Description',
  'pages.settings.seoImage': 'Photo lors d’un partage',
  'pages.settings.seoImageHint':
    'S’affiche quand quelqu’un partage le lien dans une discussion ou une publication.',

  'pages.qr.title': 'QR code',
  'pages.qr.alt': 'QR code pour {url}',
  'pages.qr.hint': 'Imprimez-le sur une affiche, un flyer ou un chevalet de table. Il ouvre cette page.',
  'pages.qr.png': 'PNG',
  'pages.qr.svg': 'SVG',
  'pages.qr.printed': 'Les QR codes imprimés de cette page cessent aussi de fonctionner.',
  'pages.qr.failed': 'Impossible de créer le QR code. Essayez plutôt SVG.',

  'pages.stats.posts': 'Dernières publications',
  'pages.stats.removedLink': 'Un lien qui n’est plus sur la page',
  'pages.stats.notLive': 'Les chiffres s’affichent une fois la page publiée.',
  'pages.stats.views': 'vues en 30 jours',
  'pages.stats.clicks': 'clics sur les liens',
  'pages.stats.sales': 'ventes ({n}) au total',
  'pages.stats.salesCount': '{n} achats par des liens de paiement Stripe sur cette page',
  'pages.stats.salesCount.one': '{n} achat par un lien de paiement Stripe sur cette page',
  'pages.stats.bookings': 'réservations au total',
  'pages.stats.chart': '{n} vues ces 30 derniers jours, une barre par jour',
  'pages.stats.chart.one': '{n} vue ces 30 derniers jours, une barre par jour',
  'pages.stats.byLink': 'Clics par lien',
  'pages.stats.privacy':
    'Compté sans cookies et sans enregistrer aucune adresse IP. Certains navigateurs ne signalent pas les clics : le vrai chiffre peut donc être plus élevé.',
}
