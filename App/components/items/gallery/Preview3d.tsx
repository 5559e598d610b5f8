import {Button3d} from 'App/components/icons';
import {getInstance} from 'App/navigation/navigationHandle';
import {SignedPhoto} from './SignedPhoto';

type Preview3dProps = {
  /** The photos from all around, in turning order. */
  photoUrls: string[];
  isStretched?: boolean;
};

/** The page of a gallery that opens the view from all sides. */
export const Preview3d = ({photoUrls, isStretched}: Preview3dProps) => (
  <SignedPhoto
    uri={photoUrls[0]}
    isStretched={isStretched}
    onPress={() => getInstance()?.navigate('ImageViewer3d', {photos: photoUrls})}
    accessibilityLabel="3d"
  >
    <Button3d />
  </SignedPhoto>
);
