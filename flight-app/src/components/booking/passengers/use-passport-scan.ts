/*
 * Reads a passport with the native scanner and spreads the result over the form in stages.
 * `passportRecognize` fills the fields that need no confirmation and opens a scan; the confirm
 * functions then write the rest from it. `confirmNames` has to come last, because it clears the
 * scan that the number and place steps still read.
 */
import { ppRecognize } from '@flight/services/native/services'
import { shallowRef } from 'vue'
import type { EditedDocument } from './passenger-bodies'
import { readPassport, type ScannedPassport } from './passport-scan'
import type { FormChanges } from './use-passenger-pickers'

interface Scan {
  passport: ScannedPassport
  document: EditedDocument
  /** The place of issue as it stands on its card. */
  issueAt: string
}

/** Dates, nationality and gender go into the form at once; number, place and names when the user has seen them. */
export function usePassportScan({ setField, setDocumentField, touch }: FormChanges) {
  const scan = shallowRef<Scan>()

  async function passportRecognize(document: EditedDocument) {
    const passport = readPassport(await ppRecognize().catch(() => undefined))
    // Checked after the wait, so a result that arrives while another scan is open is dropped and
    // the open one keeps its document.
    if (!passport || scan.value) return
    touch()
    setDocumentField(document, 'expiredAt', passport.expiredAt)
    for (const field of ['birthday', 'nationality', 'gender'] as const) setField(field, passport[field])
    // The document is kept with the scan, so later confirmations go to the one that was scanned
    // for.
    scan.value = { passport, document, issueAt: passport.issueAt }
  }

  function confirmNames(names: Pick<ScannedPassport, 'familyName' | 'givenName' | 'middleName'>) {
    // The names come from the caller, not from the scan, so corrections made by the user are what
    // reaches the form.
    for (const field of ['familyName', 'givenName', 'middleName'] as const) setField(field, names[field])
    scan.value = undefined
  }

  return {
    scan,
    passportRecognize,
    confirmNumber: (number: string) => setDocumentField(scan.value!.document, 'number', number),
    // Changes the card only; the document gets the place in `confirmPlace`. The object is replaced
    // because the ref is shallow.
    correctPlace: (issueAt: string) => (scan.value = { ...scan.value!, issueAt }),
    confirmPlace: () => setDocumentField(scan.value!.document, 'issueAt', scan.value!.issueAt),
    confirmNames,
  }
}
