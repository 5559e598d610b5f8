export type RemoteFile = {address: string; name: string; mime?: string};

/** Whoever isn't signed in any more is sent a page in place of the document. */
const isPage = ({headers}: Response) => !!headers.get('content-type')?.includes('text/html');

export const fetchFile = async ({address}: RemoteFile): Promise<Response> => {
  const response = await fetch(address, {credentials: 'include'});
  if (!response.ok || isPage(response)) {
    throw new Error(`No file came from the server, status ${response.status}`);
  }
  return response;
};
