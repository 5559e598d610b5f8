import {Gradient} from 'App/components/ui/images/Gradient';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {FText} from 'App/components/ui/text/FText';
import {useAppStore} from 'App/helpers/hooks/store';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Images} from 'App/theme/Images';
import {getScreenSize} from 'App/theme/screenSize';
import {StyleSheet, TouchableOpacity} from 'react-native';

export type CategoryTile = {name: string; src?: string; url?: string};

type HomeCategoryProps = {
  category: CategoryTile;
  onCategoryPress: (category: CategoryTile) => void;
  maxWidth: number;
  testID?: string;
};

/** Gradient behind the name, which keeps it readable on any picture. */
const FADE = [Colors.grey8, 'rgba(236, 238, 242, 0)'];

/** Space for the name above the picture, as a share of the tile's width. */
const PICTURE_TOP = 0.14;

export const HomeCategory = (props: HomeCategoryProps) => {
  const {category, onCategoryPress, maxWidth, testID} = props;
  const {name, src} = category;
  const store = useAppStore();

  const press = () => {
    // Ignore presses while a link is being opened.
    if (!store.getState().stuff.fetchingOpenUrl) {
      onCategoryPress(category);
    }
  };

  return (
    <TouchableOpacity
      style={[styles.tile, {maxWidth, paddingTop: maxWidth * PICTURE_TOP}]}
      activeOpacity={1}
      onPress={press}
      accessibilityRole="link"
      accessibilityLabel={name}
      testID={testID}
    >
      <ImageWithErrorHandler
        source={{uri: src}}
        style={styles.picture}
        hideBackground
        isRounded
        customStub={Images.categoryErrorImage}
      />
      <Gradient colors={FADE} style={styles.fade} />
      <FText style={styles.name} numberOfLines={3}>
        {name}
      </FText>
    </TouchableOpacity>
  );
};

const isNarrow = getScreenSize().width <= 320;
const EDGE = isNarrow ? 6 : 12;

const styles = StyleSheet.create({
  tile: {
    flexGrow: 1,
    justifyContent: 'flex-end',
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: Colors.grey8,
  },
  picture: {width: '100%', aspectRatio: 1},
  fade: {position: 'absolute', top: 0, left: 0, right: 0, height: '45%', pointerEvents: 'none'},
  name: {
    ...Fonts.type.bold12,
    ...(isNarrow && {fontSize: 11, lineHeight: 14}),
    position: 'absolute',
    top: EDGE,
    left: EDGE,
    // Narrower than the left margin, so that long words fit.
    right: EDGE / 2,
    color: Colors.grey87,
  },
});
