/** A file that the user picked, or one that is stored with a claim or a review. */
export type AttachedFile = {
  /** Of a photo or a video. */
  path?: string;
  mime?: string;
  /** Of a document. */
  uri?: string;
  name?: string;
  /** Media type of a picked document; bare extension of a stored file. */
  type?: string;
  /** In bytes. */
  size?: number;
  /** Given by the server. */
  id?: number;
  file_path_url?: string;
};
