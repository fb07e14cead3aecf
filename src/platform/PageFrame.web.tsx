/** A browser shows the page in a frame; the page's service has to allow that. */
export const PageFrame = ({ address }: { address: string }) => (
  <iframe src={address} title={address} style={{ flex: 1, border: 0 }} />
)
