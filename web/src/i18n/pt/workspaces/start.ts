/*
 * Provides the Portuguese texts for a getting-started checklist: connect channels, set the brand
 * voice, write a first post. Each step has a title, an explanation and a button label, under keys
 * that share a stem.
 */
import type { start as startEn } from '../../en/workspaces/start.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The subtitle takes {n} and {total}, so one finished step of three reads "1 de 3 prontos". The
 * words "Três passos" after it are fixed, so adding or removing a step means editing that sentence
 * as well.
 */
export const start: LanguagePackTexts<typeof startEn> = {
  'start.title': 'Primeiros passos',
  'start.subtitle': '{n} de {total} prontos. Três passos até seu primeiro post agendado.',
  'start.done': 'Pronto',
  'start.dismiss': 'Ocultar esta lista',
  'start.channel': 'Conecte o Instagram e o Facebook',
  'start.channelText':
    'O Brindlemark publica nas contas que você conecta. Na janela do Facebook, autorize todas as suas Páginas.',
  'start.channelGo': 'Conectar',
  'start.brand': 'Defina a voz da sua marca',
  'start.brandText':
    'Deixe o Brindlemark ler seu site e seus posts recentes. Aí todo rascunho já sai com o seu jeito de falar.',
  'start.brandGo': 'Voz da marca',
  'start.post': 'Escreva seu primeiro post',
  'start.postText':
    'Escreva do seu jeito ou deixe o Claude fazer um rascunho a partir de um briefing curto. Escolha o horário, e o post sai sozinho.',
  'start.postGo': 'Novo post',
}
