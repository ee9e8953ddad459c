/** A message channel between the open pages. */
export function openChannel(name: string, listener?: (message: unknown) => void) {
  const channel = new BroadcastChannel(name)
  if (listener) channel.onmessage = ({ data }) => listener(data)
  return {
    postMessage: (message: unknown) => channel.postMessage(message),
    close: () => channel.close(),
  }
}
