/*
 * Portuguese wording for the page list, the public address and the publishing status of a page.
 * Unlike the type imports, config is a real runtime import: its pagesDomain is built into two of
 * the texts while this module loads, so those strings keep the value it had at that moment.
 */
import { config } from '../../../config.ts'
import type { pages as pagesEn } from '../../en/pages/pages.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Backtick strings are filled in by JavaScript at load, whereas {email} and {name} in quoted
 * strings remain as literal tokens. The handle.problem texts describe the address rules but don't
 * check them: 3 to 30 characters, lowercase letters without accents, digits and single hyphens,
 * with a letter or digit at both ends. The example yoga-aurora fits, with 11 characters and one
 * inner hyphen.
 */
export const pages: LanguagePackTexts<typeof pagesEn> = {
  'pages.title': 'Páginas de destino',
  'pages.subtitle': `Sua página da bio e páginas para uma oferta, uma aula ou um cadastro, em ${config.pagesDomain}.`,
  'pages.suspended':
    'Este espaço de trabalho está suspenso. Até ele ser reativado, os visitantes veem que suas páginas não estão mais disponíveis.',
  'pages.off.title': 'As páginas de destino estão em teste',
  'pages.off.text': 'Em breve elas abrem para o seu espaço de trabalho. Até lá, você não precisa fazer nada.',
  'pages.closed.title': 'Suas páginas de destino estão desativadas',
  'pages.closed.text':
    'Os visitantes veem que elas não estão mais disponíveis. Nada se perdeu. Escreva para {email} se quiser saber mais.',

  'pages.handle.title': 'Seu endereço',
  'pages.handle.pickHint': `Escolha o nome que vem depois de ${config.pagesDomain}/. Use o nome do seu negócio, como yoga-aurora.`,
  'pages.handle.changeHint':
    'Seu endereço antigo continua funcionando e leva os visitantes ao novo, então QR codes impressos ainda funcionam. Seus cinco endereços antigos mais recentes continuam seus. Você pode mudar o endereço cinco vezes por dia.',
  'pages.handle.placeholder': 'seu-nome',
  'pages.handle.save': 'Salvar endereço',
  'pages.handle.change': 'Mudar',
  'pages.handle.problem.length': 'Use de 3 a 30 caracteres.',
  'pages.handle.problem.chars':
    'Use letras minúsculas sem acento, números e hifens, nunca dois hifens seguidos. Comece e termine com uma letra ou um número.',
  'pages.handle.problem.reserved': 'Esse endereço não está disponível. Tente outro.',

  'pages.list.bio': 'Página da bio',
  'pages.list.bioEmpty':
    'Uma página com todos os seus links, para o link do seu perfil no Instagram ou no TikTok.',
  'pages.list.bioNew': 'Criar sua página da bio',
  'pages.list.landing': 'Páginas de destino',
  'pages.list.new': 'Nova página',
  'pages.list.edit': 'Editar {name}',
  'pages.list.emptyTitle': 'Nenhuma página de destino ainda',
  'pages.list.emptyText':
    'Faça uma página para uma coisa só: uma aula grátis, um guia, um lançamento ou uma lista de espera. Comece com um modelo.',

  'pages.status.draft': 'Rascunho',
  'pages.status.live': 'No ar',
  'pages.status.changed': 'Alterações não publicadas',
  'pages.status.takenDown': 'Tirada do ar',
}
