/** File that the user has picked, or that is stored with a claim or a review. */
export type AttachedFile = {
  /** Location of a photo or video on the device. */
  path?: string;
  mime?: string;
  /** Location of a document on the device. */
  uri?: string;
  name?: string;
  /** Media type of a picked document, or the file extension of a stored file. */
  type?: string;
  /** In bytes. */
  size?: number;
  /** Set by the server once the file is stored. */
  id?: number;
  file_path_url?: string;
};
