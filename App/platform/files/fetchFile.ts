export type RemoteFile = {address: string; name: string; mime?: string};

/**
 * Whether the response is a web page. The server sends one instead of the document if the user is
 * no longer signed in.
 */
const isPage = ({headers}: Response) => !!headers.get('content-type')?.includes('text/html');

export const fetchFile = async ({address}: RemoteFile): Promise<Response> => {
  const response = await fetch(address, {credentials: 'include'});
  if (!response.ok || isPage(response)) {
    throw new Error(`No file came from the server, status ${response.status}`);
  }
  return response;
};
