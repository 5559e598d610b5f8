type Tabbed = {
  navigation: {setParams(params: {tab?: string}): void};
  route: {params: {tab?: string}};
};

/**
 * Returns the open tab of a page and a function that opens another tab. The page's address contains
 * the tab, so that it stays open after a reload.
 */
export const useShownTab = <Name extends string>(
  {navigation, route}: Tabbed,
  first: Name,
  ...others: Name[]
) => ({
  shown: others.find(name => name === route.params.tab) ?? first,
  onPress: (name: Name) => navigation.setParams({tab: name === first ? undefined : name}),
});
