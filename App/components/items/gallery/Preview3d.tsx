import {Button3d} from 'App/components/icons';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ComponentProps} from 'react';
import {PhotoWithIcon} from './PhotoWithIcon';

type Preview3dProps = Pick<ComponentProps<typeof PhotoWithIcon>, 'isStretched' | 'style'> & {
  /** Photos for the 360° view, in the order of the rotation. */
  photoUrls: string[];
};

/** Page of a gallery that opens the 360° view. */
export const Preview3d = ({photoUrls, ...photo}: Preview3dProps) => (
  <PhotoWithIcon
    {...photo}
    uri={photoUrls[0]}
    onPress={() => getInstance()?.navigate('ImageViewer3d', {photos: photoUrls})}
    accessibilityLabel="3d"
  >
    <Button3d />
  </PhotoWithIcon>
);
