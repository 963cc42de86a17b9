import { createApp, h, resolveComponent } from 'vue'

// With "?warn" the page asks for a component that does not exist, which makes Vue warn.
createApp(() => h(location.search === '?warn' ? resolveComponent('Missing') : 'h1', 'Blank')).mount('#app')
