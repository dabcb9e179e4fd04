// The app as it is released, for sizes.
import '@/app/main'
import './handle'
