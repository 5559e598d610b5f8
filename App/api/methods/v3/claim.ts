import {del, path, upload} from 'App/api/request';

/** A picked photo, video or document; pickers name the fields differently. */
type PickedFile = {
  uri?: string;
  path?: string;
  type?: string;
  mime?: string;
  name?: string;
};

/** Files of claims; the rest of a claim lives in the mobile API. */
export const claimMethods = {
  addPhotoToClaimItem: (claimItemId: number | undefined, file: PickedFile) => {
    const uri = file.uri || file.path || '';
    return upload('/claim-item-photo/', {
      file_path: {
        uri,
        type: file.type || file.mime || '',
        name: file.name || uri.slice(uri.lastIndexOf('/') + 1),
      },
      claim_item_id: claimItemId ?? '',
    });
  },

  deletePhotoFromClaimItem: (photoId: number) => del(path`/claim-item-photo/${photoId}/`),
};
