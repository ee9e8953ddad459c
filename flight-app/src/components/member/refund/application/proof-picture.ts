export const MOST_PICTURES = 3

export interface ProofPicture {
  /** Where the host has it, and the host's name for this pick. */
  src: string
  id: string
  condition: 'uploading' | 'finish' | 'unfinished'
  /** The progress, as it is shown. */
  schedule: string
  /** Where the refund service has it; both are empty until it is uploaded. */
  key: string
  url: string
}
