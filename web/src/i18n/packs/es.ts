import * as texts from '../es/index.ts'
import { corePack } from '../packTexts.ts'

export default corePack(texts)
