import {type ApiRequest, upload} from 'App/api/request';
import {AppConfig} from 'App/config/AppConfig';

/** Search by photo. The first request uploads the photo, the second returns the items found. */
export const imageSearchMethods = {
  requestItemsFromPhoto: (
    photo: {uri: string},
    ivuUid?: string | null,
    onUploadProgress?: ApiRequest['onUploadProgress'],
    segment?: string,
  ) => {
    // In browsers, the URL of a photo has no file extension.
    const extension = photo.uri.match(/\.(\w+)$/)?.[1] ?? 'jpeg';
    return upload<{errors?: unknown[]}>(
      '/search-request/',
      {
        picture: {uri: photo.uri, name: `image.${extension}`, type: `image/${extension}`},
        uid: ivuUid,
        segment,
      },
      {onUploadProgress},
    );
  },

  getItemsFromPhoto: (ivuUid?: string | null) =>
    upload<{ids?: number[]; errors?: unknown[]}>(
      '/search-response/',
      {uid: ivuUid},
      {timeout: AppConfig.restApiDefaultTimeOut},
    ),
};
