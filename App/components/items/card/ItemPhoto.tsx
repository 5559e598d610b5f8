import type {Item} from 'App/api/records/item';
import {Mature} from 'App/components/icons';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {getStretchedStyle} from 'App/helpers/item/items';
import {getItemPhotoUrl} from 'App/helpers/item/photos';
import {Colors} from 'App/theme/Colors';
import {themed} from 'App/theme/themed';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';

type PhotoShape = {
  /** Shows the photo in portrait format. */
  isStretched?: boolean;
};

type ItemPhotoProps = PhotoShape & {
  item: Item;
  /** Hides the photo, because the user hasn't confirmed that they are old enough. */
  isVeiled?: boolean;
  /** The item is unavailable. */
  isDimmed?: boolean;
};

/** Single photo of a card. Fills the available width. */
export const ItemPhoto = ({item, isStretched, isVeiled, isDimmed}: ItemPhotoProps) => {
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  return isVeiled ? (
    <HiddenPhoto isStretched={isStretched}>
      <Mature size={80} color={Colors.grey38} />
    </HiddenPhoto>
  ) : (
    <ImageWithErrorHandler
      source={{uri: getItemPhotoUrl(item)}}
      style={[styles.photo, isStretched && getStretchedStyle(isDarkMode), isDimmed && dimmedPhoto]}
      isRounded
    />
  );
};

type HiddenPhotoProps = PropsWithChildren<PhotoShape>;

/** Placeholder for a photo that the user may not see. The photo doesn't even load. */
export const HiddenPhoto = ({isStretched, children}: HiddenPhotoProps) => {
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  return (
    <View style={[styles.photo, isStretched && getStretchedStyle(isDarkMode), styles.veil]}>
      {children}
    </View>
  );
};

export const dimmedPhoto = {opacity: 0.38} as const;

const useStyles = themed(({isDarkMode}) => ({
  photo: {width: '100%', aspectRatio: 1},
  veil: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: isDarkMode ? Colors.darkSurface : Colors.grey8,
  },
}));
