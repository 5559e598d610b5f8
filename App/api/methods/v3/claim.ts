import {del, path, type UploadOptions, upload} from 'App/api/request';

/**
 * Photo, video or document that the user has picked. Photo and document pickers name the fields
 * differently.
 */
type PickedFile = {
  uri?: string;
  path?: string;
  type?: string;
  mime?: string;
  name?: string;
};

/** Files of claims. For everything else, see `gatewayClaimMethods` and `mapiClaimMethods`. */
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
