import {FText} from 'App/components/ui/text/FText';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {NavigationContainer} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {useEffect, useSyncExternalStore} from 'react';
import {StyleSheet} from 'react-native';
import {GestureHandlerRootView} from 'react-native-gesture-handler';
import {SafeAreaProvider} from 'react-native-safe-area-context';
import {ComponentGallery} from './ComponentGallery';
import {Preview} from './Preview';
import {getSchemes} from './readStories';
import {findVariant, stories, toStoryId} from './stories';

const subscribe = (listener: () => void) => {
  window.addEventListener('popstate', listener);
  return () => window.removeEventListener('popstate', listener);
};

/**
 * Lists the URL query strings of all screenshots: each variant in light and dark mode, unless it is
 * only for one of them.
 */
const listPictures = () =>
  stories.flatMap(story =>
    Object.keys(story.variants).flatMap((name, _i, names) =>
      getSchemes(name, names).map(
        scheme => `?bare=1&scheme=${scheme}&story=${toStoryId({story, name})}`,
      ),
    ),
  );

/**
 * `?story=ui/Button/SecondaryM&bare=1` shows only this variant, and `&scheme=dark` shows it in dark
 * mode. `?bare=1` lists the queries of all variants. `npm run shots` uses both.
 */
const Page = () => {
  const query = new URLSearchParams(useSyncExternalStore(subscribe, () => window.location.search));
  const variant = findVariant(query.get('story') ?? '');
  if (!query.has('bare')) {
    return <ComponentGallery initial={variant} />;
  }
  return variant ? (
    <Preview key={`${query}`} {...variant} isDarkMode={query.get('scheme') === 'dark'} />
  ) : (
    <ScrollView>
      <FText testID="pictures">{listPictures().join('\n')}</FText>
    </ScrollView>
  );
};

const Stack = createNativeStackNavigator();

const ComponentGalleryPage = () => {
  // The splash screen of the HTML page is only for the shop.
  useEffect(() => document.getElementById('splash')?.remove(), []);
  return (
    <GestureHandlerRootView style={styles.page}>
      <SafeAreaProvider>
        <NavigationContainer documentTitle={{formatter: () => 'Каталог компонентов'}}>
          <Stack.Navigator screenOptions={{headerShown: false}}>
            <Stack.Screen name="Catalogue" component={Page} />
          </Stack.Navigator>
        </NavigationContainer>
      </SafeAreaProvider>
    </GestureHandlerRootView>
  );
};

export default ComponentGalleryPage;

const styles = StyleSheet.create({page: {flex: 1}});
