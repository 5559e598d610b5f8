import {del, path, type UploadOptions, upload} from 'App/api/request';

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
  addPhotoToClaimItem: (
    claimItemId: number | undefined,
    file: PickedFile,
    options?: UploadOptions,
  ) => {
    const uri = file.uri || file.path || '';
    const form = {
      file_path: {
        uri,
        type: file.type || file.mime || '',
        name: file.name || uri.slice(uri.lastIndexOf('/') + 1),
      },
      claim_item_id: claimItemId ?? '',
    };
    return upload('/claim-item-photo/', form, options);
  },

  deletePhotoFromClaimItem: (photoId: number) => del(path`/claim-item-photo/${photoId}/`),
};
