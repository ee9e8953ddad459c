/*
 * Manages the proof pictures of a refund application from picking to deletion. `pick` gets a
 * picture from the host, puts it into the list and uploads it, while host events move its
 * progress. A picture goes from "uploading" to "finish" or "unfinished", and `isUploading` and
 * `attachments` are derived from that, so the list is the one source of state. Deleting asks the
 * service to drop the uploaded files as well.
 */
import { onHostEvent } from '@engine/page'
import { MOST_PICTURES, type ProofPicture } from '@flight/components/member/refund/application/proof-picture'
import { t } from '@flight/plugins/i18n'
import { askProxy, NO_NETWORK, type ProxyFailure } from '@flight/services/common/host-proxy'
import { askHost } from '@toolkit/ask-host'
import { useSheet } from '@toolkit/sheet'
import { useTapLock } from '@toolkit/tap-lock'
import type { ShowToast } from '@toolkit/toast'
import { computed, reactive, readonly, ref } from 'vue'

const withoutBackslashes = (text: unknown) => String(text).replaceAll('\\', '')

/**
 * Failures become undefined, so callers can go on without a catch of their own.
 */
const deleteAttachments = (attachmentUrlList: Record<string, string>) =>
  askProxy('scriptRefundDeletePictureAttachments', { attachmentUrlList }).catch(() => undefined)

/** The pictures that go with an application. Each is uploaded as soon as it is picked. */
export function useProofPictures(showToast: ShowToast) {
  const pictures = ref<ProofPicture[]>([])
  /** Stays while a picture that takes the place of a failed one is on its way. */
  const uploadFail = ref(false)
  const deleteQuestion = useSheet<ProofPicture>()
  const deletion = useTapLock()

  const isUploading = computed(() => pictures.value.some(({ condition }) => condition === 'uploading'))
  // Maps each key to its address and holds finished pictures only, so a failed upload doesn't
  // count as a proof.
  const attachments = computed<Record<string, string>>(() =>
    Object.fromEntries(
      pictures.value.filter(({ condition }) => condition === 'finish').map(({ key, url }) => [key, url]),
    ),
  )

  onHostEvent('getImgSchedule', (progress) => {
    // Events are matched by the host's id; one for a picture that has left the list is ignored.
    const picture = pictures.value.find(({ id }) => id === progress?.id)
    // The host reports a fraction: 0.5 becomes "50%", and a missing or unreadable value "0%".
    if (picture) picture.schedule = `${(Number(progress.schedule) || 0) * 100}%`
  })

  return {
    pictures: readonly(pictures),
    uploadFail: readonly(uploadFail),
    isUploading,
    attachments,
    deleteQuestion,
    pick,
    confirmDelete: () => deletion.run(deleteOne),
    deleteAll,
  }

  async function pick(failed?: ProofPicture) {
    // A host that gives no answer leaves `status` undefined, which ends quietly at the last of the
    // three checks, as does any other unknown status.
    const { status, src = '', id = '', msg } = (await askHost('nativeModule', 'openPhotoCallback')) ?? {}
    if (status === 'fail') return showToast(t('refund_tickets_attach_tips_size'))
    if (status === 'error') return showToast(msg)
    if (status !== 'success') return

    // Made reactive here because `upload` goes on changing this same object after it is in the
    // list; changes to a plain one would not reach the screen.
    const picture = reactive<ProofPicture>({
      src,
      id,
      condition: 'uploading',
      schedule: '0%',
      key: '',
      url: '',
    })
    // A retry takes the place of the failed picture, and -1 means that picture is no longer in the
    // list. A new picture goes to the end.
    const place = failed ? pictures.value.findIndex((known) => known.id === failed.id) : pictures.value.length
    // Two quick taps bring two answers for one place.
    if (place < 0 || place >= MOST_PICTURES) return
    pictures.value[place] = picture
    await upload(picture)
    // Looks at the whole list, so the notice remains while another picture is still unfinished.
    uploadFail.value = pictures.value.some(({ condition }) => condition === 'unfinished')
  }

  async function upload(picture: ProofPicture) {
    const request = { src: picture.src, id: picture.id }
    // The catch returns nothing, so every failure ends as "unfinished" below; only a missing
    // network is also told by a toast.
    const answer = await askProxy<{ data: { key?: string; url?: string } }>(
      'scriptUploadImage',
      request,
    ).catch(({ status }: ProxyFailure) => {
      if (status === NO_NETWORK) showToast(t('refund_tickets_attach_tips_fail2'))
    })
    // Both values are needed, since the key and the address together form the attachment. An
    // answer with just one counts as failed.
    const { key, url } = (answer?.status === 200 && answer.data) || {}
    if (key && url)
      Object.assign(picture, {
        condition: 'finish',
        key: withoutBackslashes(key),
        url: withoutBackslashes(url),
      })
    else picture.condition = 'unfinished'
  }

  /** The picture leaves the application even when the service keeps it. */
  async function deleteOne() {
    const { key, url } = deleteQuestion.content!
    const answer = await deleteAttachments({ [key]: url })
    pictures.value = pictures.value.filter((picture) => picture.key !== key)
    deleteQuestion.close()
    // An empty or missing description, as after a failed request, falls back to the general text.
    if (answer?.resultCode !== 200) showToast(answer?.errorDescription || t('server_error'))
  }

  async function deleteAll() {
    // Sends one request for all finished pictures, or none if there are none. The answer is
    // ignored and the list itself stays.
    if (Object.keys(attachments.value).length) await deleteAttachments(attachments.value)
  }
}
