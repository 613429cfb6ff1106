import { createUserWithEmailAndPassword } from 'firebase/auth'
import * as f from 'firebase/firestore'
import * as fn from 'firebase/functions'
import { auth, db, functions } from './services/firebase.ts'

const w = window as any
w.t = { auth, db, functions, createUserWithEmailAndPassword, f, fn }
