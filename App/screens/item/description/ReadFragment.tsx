import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {Statement} from 'App/components/icons/files';
import {Carousel} from 'App/components/ui/carousel/Carousel';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {useOrientation} from 'App/helpers/hooks/orientation';
import {ItemViewRow} from 'App/screens/item/ItemViewRow';
import {TitledSheet} from 'App/screens/item/TitledSheet';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {useTheme} from 'App/theme/theme';
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

/** Opens the sample pages of a book. */
export const ReadFragment = ({content, title}: {content: string[]; title: string}) => {
  const theme = useTheme();
  const {screen} = useOrientation();
  const [isOpen, setIsOpen] = useState(false);
  const [page, setPage] = useState(0);
  const open = () => {
    setPage(0);
    setIsOpen(true);
    IvuAnalytics.openBookFragment();
  };
  // Leave room for the title above the page and the progress line below.
  const size = {width: screen.width - 2 * LAYOUT_INDENT, height: screen.height - 200};
  return (
    <>
      <ItemViewRow
        title="Читать отрывок"
        icon={<Statement color={theme.text} />}
        useArrow
        onPress={open}
        testID="readFragment"
      />
      <TitledSheet title={title} isOpen={isOpen} onClose={() => setIsOpen(false)} isFullScreen>
        <Carousel onAnimateNextPage={setPage} testID="scrollFragments">
          {content.map((uri, index) => (
            <ImageWithErrorHandler
              key={uri}
              source={{uri}}
              style={size}
              containerStyle={styles.page}
              resizeMode="contain"
              hideBackground
              withoutStub
              accessibilityLabel={`Страница книги ${index + 1} из ${content.length}`}
              testID={`fragment-${index}`}
            />
          ))}
        </Carousel>
        <View style={styles.line}>
          <View style={[styles.read, {width: `${((page + 1) / content.length) * 100}%`}]} />
        </View>
      </TitledSheet>
    </>
  );
};

const styles = StyleSheet.create({
  page: {alignItems: 'center'},
  line: {height: 2, marginVertical: 14, backgroundColor: Colors.grey8},
  read: {height: 2, backgroundColor: Colors.taviBlue},
});
